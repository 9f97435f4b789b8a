export interface LinkOpener {
  canOpenURL(url: string): Promise<boolean>;
  /** Rejects when nothing on the device opens the address. An address of the app's own scheme comes back to the app. */
  openURL(url: string): Promise<void>;
  /** The address that started the app, if one did. */
  getInitialURL(): Promise<string | null>;
  /** Reports every address that is opened in the running app. */
  onURL(listener: (url: string) => void): () => void;
  /** The app's page in the phone's settings. */
  openSettings(): Promise<void>;
}
