export interface AuthSessionResult {
  /** "success" with the address that the session ended on, "cancel" or "dismiss" when the person left it. */
  type: string;
  url?: string;
}

export interface InAppBrowser {
  /** Saves the page's opening some time, where it can. Never fails. */
  warmup(): Promise<void>;
  isAvailable(): Promise<boolean>;
  /** Shows the page, in a session that shares nothing with the phone's browser, until it goes on to `redirectUrl`. */
  openAuth(url: string, redirectUrl: string): Promise<AuthSessionResult>;
  close(): Promise<void>;
  closeAuth(): Promise<void>;
}
