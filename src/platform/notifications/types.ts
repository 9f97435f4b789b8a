/** Calls the listener when a push has arrived or been opened; the messaging client holds it by then. */
export type OnNotificationReceived = (listener: () => void) => () => void;
