export interface MessagingClient {
  /** Settles within a bounded time. The client asks `getToken` whenever it needs a new token. */
  start(getToken: () => Promise<string | null>): Promise<void>;
  /** Names the person whom messages are for; nobody for null. */
  setEmail(email: string | null, token: string | null): void;
  updateEmail(email: string): void;
  trackEvent(name: string, data: Record<string, unknown>): void;
  /** The push through which the app was last opened, as it came; nothing when there was none. */
  getLastPushPayload(): Promise<unknown>;
}
