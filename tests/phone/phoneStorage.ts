export interface StoredFile {
  encryptionKey?: string;
  values: Map<string, unknown>;
}

/** What the phone keeps while the app doesn't run. */
export const phoneStorage = {
  /** What lies under the phone's own lock. */
  secrets: {} as Record<string, string>,
  /** The asynchronous store. */
  texts: new Map<string, string>(),
  /** The key-value stores, by their names. */
  files: new Map<string, StoredFile>(),
  /** The address that opens the app at its next start. */
  link: null as string | null,
  /** The push that was tapped last. */
  push: undefined as object | undefined,
};
