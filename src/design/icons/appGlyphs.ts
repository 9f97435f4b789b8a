type Glyphs = Record<string, number | undefined>;

/** By font, the places of the icons that the code names. Builds for browsers fill it: see `scripts/appIcons.js`. */
export const appGlyphs: Record<'MaterialDesignIcons' | 'MaterialIcons', Glyphs> = {
  MaterialDesignIcons: {},
  MaterialIcons: {},
};
