/** Removes what web pages, documents, photos and pictures have left on the phone. */
export type RemoveLeftovers = () => Promise<void>;

/**
 * Removes the answers of servers that earlier versions let the phone keep. Only before the first request of a start: from then
 * on, they are in use.
 */
export type RemoveKeptAnswers = () => void;
