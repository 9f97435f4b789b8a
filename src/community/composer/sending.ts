import { createWatched, useWatched } from '#/base/watched';

/** What the person wrote or changed and is on its way, from whichever composer. */
export const sending = createWatched<object | undefined>(undefined);

/** Meanwhile all composers are closed for typing. */
export const useIsSending = () => useWatched(sending, Boolean);
