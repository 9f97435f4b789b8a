/** Asks for a rating: inside the app when that is preferred and possible, else on the app's page in the store. */
export type AskForRating = (options: { preferInApp: boolean }) => Promise<void>;
