import { deviceInfo } from '#/platform/deviceInfo';

import { FONT_MULTIPLIER } from '../fontScale';

export const SPACING = {
  XLARGE: 64,
  LARGE: 48,
  BASE_PLUS: 36,
  BASE: 24,
  SMALL: 16,
  TINY: 8,
  MINISCULE: 4,
  MARGIN_HORIZONTAL: 15,
  STANDARD_PAGE_TOP_PADDING: 24,
  STANDARD_PAGE_HORIZONTAL_PADDING: 16,
  STANDARD_PAGE_VERTICAL_MARGIN: 16,
  STANDARD_PAGE_BOTTOM_PADDING: 48,
  STANDARD_PAGE_BOTTOM_PADDING_WITH_FAB: 56,
  STANDARD_PAGE_TOP_PADDING_WITHOUT_SAFE_AREA: 72,
  SURFACE_TOP_PADDING: 24,
  SURFACE_BOTTOM_PADDING: 32,
  SURFACE_HORIZONTAL_PADDING: 16,
  SURFACE_BOTTOM_MARGIN: 8,
  STANDARD_ANDROID_BOTTOM_PADDING: 48,
  SPACE_0: 0,
  SPACE_1: 4,
  SPACE_2: 8,
  SPACE_3: 16,
  SPACE_4: 24,
  SPACE_5: 32,
  SPACE_6: 48,
} as const;

export const RADIUS = { STANDARD: 10 } as const;

/** Factor for things that stand beside text, such as pictures: they grow with it, but no more than text does. */
export const getScaledSize = () => Math.min(deviceInfo.fontScale, FONT_MULTIPLIER);
