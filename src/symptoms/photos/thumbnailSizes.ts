/*
 * Gives the sizes a thumbnail can have, most of them fixed and one worked out from the window's
 * width.
 */
import { Dimensions } from 'react-native';

import { SPACING } from '#/design/tokens/spacing';

export interface ThumbnailSize {
  width: number;
  height: number;
  marginLeft: number;
}

const LOG_GAP = 5;
/**
 * Measured once, when the module loads. If it comes to 340, a log image is (340 - 2 * 5) / 3 = 110
 * wide.
 */
const pageWidth = Dimensions.get('window').width - 2 * SPACING.STANDARD_PAGE_HORIZONTAL_PADDING;

export const THUMBNAIL_SIZES = {
  SMALL: { width: 50, height: 40, marginLeft: 2.5 },
  MEDIUM: { width: 80, height: 70, marginLeft: 5 },
  STANDARD: { width: 110, height: 100, marginLeft: 7.5 },
  LARGE: { width: 140, height: 130, marginLeft: 10 },
  /** Three of them fill the width of a page. */
  SYMPTOM_LOG_IMAGE: { width: (pageWidth - 2 * LOG_GAP) / 3, height: 100, marginLeft: LOG_GAP },
} as const satisfies Record<string, ThumbnailSize>;
