import type { HideBootSplash } from './types';

/** A browser shows nothing before the app. */
export const hideBootSplash: HideBootSplash = async () => {};
