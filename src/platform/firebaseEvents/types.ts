/** Rejects when the event can't be handed over. */
export type LogFirebaseAnalyticsEvent = (name: string) => Promise<void>;
