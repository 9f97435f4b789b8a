export interface AnalyticsClient {
  /** Settles within a bounded time, once events are accepted. */
  start(): Promise<void>;
  /** Settles when the event has been sent or given up; rejects when it was refused. */
  logEvent(name: string, properties: Record<string, unknown>): Promise<void>;
  setUserId(id: string | undefined): void;
  setUserProperties(properties: Record<string, unknown>): void;
  /** Sends the events that still wait on the device. Calls made together share one upload; none waits longer than 2 s. */
  flush(): Promise<void>;
  /** -1 while there is no session. */
  getSessionId(): number;
}

/** Each instance name has a session of its own; without a name it is the app's default client. */
export type CreateAnalyticsClient = (instanceName?: string) => AnalyticsClient;
