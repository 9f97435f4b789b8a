/** Removes what web pages and documents have left on the phone. */
export type RemoveLeftovers = () => Promise<void>;
