import type { ReactNode } from 'react';
import { Dimensions } from 'react-native';

import { SPACING } from './tokens/spacing';

/** Smaller texts have room for the longest words at every size. */
const SMALLEST_HEADLINE = 22;

/** Of the app's boldest letters, as a part of the font size: names of medicines are narrower, "Mammography" isn't. */
const LETTER_WIDTH = 0.67;

/** By which factor a headline may grow before its longest word breaks in the middle, on a page with the usual margins. */
export function headlineScale(children: ReactNode, fontSize = 0): number {
  if (fontSize < SMALLEST_HEADLINE) return Infinity;
  const words = [children].flat().flatMap((part) => (typeof part === 'string' ? part.split(/[\s/-]+/) : []));
  const longest = Math.max(0, ...words.map(({ length }) => length));
  const width = Dimensions.get('window').width - 2 * SPACING.STANDARD_PAGE_HORIZONTAL_PADDING;
  return Math.max(1, width / (longest * LETTER_WIDTH * fontSize));
}
