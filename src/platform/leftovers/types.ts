/** Removes what web pages, documents and photos have left on the phone. */
export type RemoveLeftovers = () => Promise<void>;
