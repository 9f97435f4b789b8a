/** Whoever taps twice within this time, in milliseconds, means it once. */
export const DOUBLE_TAP_TIME = 300;
