/**
 * Whether text may be drawn yet. On the phone the fonts are part of the app package (see the font plugin in
 * `app.config.ts`); a browser fetches them first.
 */
export const useFontsReady = () => true;
