/** Gives true when it has dealt with the key press; the others aren't asked then. */
export type BackKeyHandler = () => boolean;

/** Asks the handler on each press of the back key, the newest handler first. Gives the function that removes it. */
export type OnBackKey = (handler: BackKeyHandler) => () => void;
