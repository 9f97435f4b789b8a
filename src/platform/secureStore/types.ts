export interface Credentials {
  username: string;
  password: string;
}

/** What the phone keeps under its own lock. Names consist of letters, digits, ".", "-" and "_". */
export interface SecureStore {
  getCredentials(service: string): Promise<Credentials | null>;
  setCredentials(service: string, credentials: Credentials): Promise<void>;
  removeCredentials(service: string): Promise<void>;
  /** Secrets are read at once, so that what they encrypt can be too. */
  getSecret(name: string): string | null;
  setSecret(name: string, secret: string): void;
}
