/** The largest factor by which the phone's text size setting may enlarge the app's text. */
export const FONT_MULTIPLIER = 1.5;
