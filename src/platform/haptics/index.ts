import type { PlayHaptic } from './types';

/** A browser has no haptics. */
export const playHaptic: PlayHaptic = () => {};
