/** Rejects when the event can't be handed over. */
export type LogFacebookAppEvent = (name: string, parameters?: Record<string, string | number>) => Promise<void>;
