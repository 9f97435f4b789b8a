/** Loads the app's scripts anew, as if it had just been started. */
export type ReloadApp = () => Promise<void>;
