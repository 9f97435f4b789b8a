import type { ReloadApp } from './types';

/** Whatever a phone reloads for, a browser keeps up with by itself. */
export const reloadApp: ReloadApp = async () => {};
