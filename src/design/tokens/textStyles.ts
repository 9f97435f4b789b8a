import { StyleSheet } from 'react-native';

import { COLORS } from './colors';

const FONT_FAMILY_INTER = 'Inter';
export const FONT_FAMILY_INTER_ITALIC = 'Inter-Italic';

const inter = { fontFamily: FONT_FAMILY_INTER } as const;
const upright = { ...inter, fontStyle: 'normal' } as const;
const deprecated = { ...inter, color: COLORS.BLACK, textAlign: 'left', backgroundColor: 'transparent' } as const;

export const fontConfig = {
  regular: { ...inter, fontWeight: 'normal' },
  medium: { ...inter, fontWeight: '500' },
  bold: { ...inter, fontWeight: '700' },
  light: { ...inter, fontWeight: '300' },
  thin: { ...inter, fontWeight: '100' },
} as const;

export const commonTextStyles = {
  regular: { ...inter, fontWeight: '400' },
  semibold: { ...inter, fontWeight: '600' },
} as const;

const { regular, semibold } = commonTextStyles;

export const TEXT_STYLES = StyleSheet.create({
  // Older screens.
  title1: { ...upright, fontSize: 26, lineHeight: 39, fontWeight: 'bold' },
  title2: { ...upright, fontSize: 20, lineHeight: 27, fontWeight: 'bold' },
  title3: { ...upright, fontSize: 22, lineHeight: 27, fontWeight: '300' },
  title4: { ...upright, fontSize: 22, lineHeight: 28, fontWeight: '400' },
  large: { ...upright, fontSize: 20, lineHeight: 38, fontWeight: 'normal' },
  regular: { ...upright, fontSize: 15, lineHeight: 27, fontWeight: '300' },
  label: { ...upright, fontSize: 17, lineHeight: 21, fontWeight: '700' },
  small: { ...upright, fontSize: 15, lineHeight: 19, fontWeight: '600' },
  input: { ...inter, fontSize: 20 },
  mediumEmphasis: { ...inter, fontSize: 15, fontWeight: '400', color: COLORS.BLACK_60 },
  highEmphasis: { ...inter, fontSize: 18, fontWeight: '600', color: COLORS.BLACK_87 },
  LARGE_TITLE: { ...fontConfig.regular, fontSize: 24, lineHeight: 32, letterSpacing: 0.18 },
  TITLE: { ...fontConfig.medium, fontSize: 22, lineHeight: 28, letterSpacing: 0.15 },
  CARD_HEAD: { ...fontConfig.medium, fontSize: 18, lineHeight: 24 },
  BUTTON: { ...inter, fontSize: 16, lineHeight: 20, fontWeight: '500', letterSpacing: 1.5 },
  BODY: { ...inter, fontSize: 16, lineHeight: 24, fontWeight: '400' },
  SUBHEAD: { ...inter, fontSize: 15, lineHeight: 20 },
  TAB: { ...inter, fontSize: 14, lineHeight: 16, letterSpacing: 0.4 },
  CAPTION: { ...inter, fontSize: 12, lineHeight: 16, fontWeight: '400', letterSpacing: 0.4 },
  JUSTIFIER: {
    fontFamily: FONT_FAMILY_INTER_ITALIC,
    fontStyle: 'italic',
    fontSize: 13,
    lineHeight: 16,
    letterSpacing: 0.4,
  },
  LABEL: { ...inter, fontSize: 14, lineHeight: 20, fontWeight: '600', letterSpacing: 0.1 },
  OVERLINE: { ...inter, fontSize: 10, lineHeight: 16, letterSpacing: 1.5 },
  SHORT_TITLE: { ...inter, fontSize: 16, lineHeight: 24, fontWeight: '600', letterSpacing: 0.15 },
  TREATMENT_STEPS_NUMBER: { ...inter, fontSize: 50, lineHeight: 50, fontWeight: '400', color: COLORS.BLACK_87 },
  QUESTIONNAIRE_TITLE: { ...inter, fontSize: 18, lineHeight: 24, fontWeight: '500' },
  PAGE_HEADER: { ...inter, fontSize: 18, lineHeight: 24, fontWeight: '500' },
  PAGE_SUBHEADER: { ...inter, fontSize: 16, lineHeight: 24, fontWeight: '400' },
  DEPRECATED_P: { ...deprecated, fontSize: 15, marginBottom: 10 },
  DEPRECATED_B: { ...deprecated, fontSize: 15, fontWeight: 'bold' },
  DEPRECATED_H2: { ...deprecated, fontSize: 26, lineHeight: 35, fontWeight: '400' },
  DEPRECATED_H3: { ...deprecated, fontSize: 15, lineHeight: 29, fontWeight: '400' },
  DEPRECATED_LABEL: { ...deprecated, fontSize: 14, lineHeight: 19, fontWeight: 'bold' },

  // The scale of current screens.
  HEADLINE_LARGE: { ...regular, fontSize: 32, lineHeight: 40, letterSpacing: 0 },
  HEADLINE_MEDIUM: { ...regular, fontSize: 28, lineHeight: 36, letterSpacing: 0 },
  HEADLINE_SMALL: { ...regular, fontSize: 24, lineHeight: 32, letterSpacing: 0 },
  TITLE_LARGE: { ...regular, fontSize: 22, lineHeight: 28, letterSpacing: 0 },
  TITLE_MEDIUM: { ...semibold, fontSize: 16, lineHeight: 24, letterSpacing: 0.15 },
  TITLE_SMALL: { ...semibold, fontSize: 14, lineHeight: 20, letterSpacing: 0.1 },
  LABEL_LARGE: { ...semibold, fontSize: 14, lineHeight: 20, letterSpacing: 0.1 },
  LABEL_MEDIUM: { ...semibold, fontSize: 12, lineHeight: 16, letterSpacing: 0.5 },
  LABEL_SMALL: { ...semibold, fontSize: 11, lineHeight: 16, letterSpacing: 0.5 },
  BODY_LARGE: { ...regular, fontSize: 16, lineHeight: 24, letterSpacing: 0.5 },
  BODY_MEDIUM: { ...regular, fontSize: 14, lineHeight: 20, letterSpacing: 0.25 },
  BODY_SMALL: { ...regular, fontSize: 12, lineHeight: 16, letterSpacing: 0.4 },
  MESSAGE_TEXT: { ...regular, fontSize: 16, lineHeight: 24, letterSpacing: 0.3 },
});

/** A second, newer scale. Some keys are named as in `TEXT_STYLES` and look different: never merge the two. */
export const TEXT_STYLES_V2 = {
  HEADING_LARGE: { ...upright, fontSize: 32, lineHeight: 40, fontWeight: '700' },
  HEADING_MEDIUM: { ...upright, fontSize: 28, lineHeight: 36, fontWeight: '700' },
  HEADING_SMALL: { ...upright, fontSize: 24, lineHeight: 32, fontWeight: '700' },
  HEADING_XSMALL: { ...upright, fontSize: 20, lineHeight: 28, fontWeight: '700' },
  TITLE_LARGE: { ...upright, fontSize: 22, lineHeight: 28, fontWeight: '600' },
  TITLE_MEDIUM: { ...upright, fontSize: 16, lineHeight: 24, fontWeight: '600', letterSpacing: 0.15 },
  TITLE_SMALL: { ...upright, fontSize: 14, lineHeight: 20, fontWeight: '600', letterSpacing: 0.1 },
  LABEL_LARGE: { ...upright, fontSize: 18, lineHeight: 24, fontWeight: '600' },
  LABEL_MEDIUM: { ...upright, fontSize: 16, lineHeight: 20, fontWeight: '600' },
  LABEL_SMALL: { ...upright, fontSize: 14, lineHeight: 16, fontWeight: '600' },
  LABEL_XSMALL: { ...upright, fontSize: 12, lineHeight: 16, fontWeight: '600' },
  PARAGRAPH_LARGE: { ...upright, fontSize: 18, lineHeight: 28, fontWeight: '400' },
  PARAGRAPH_MEDIUM: { ...upright, fontSize: 16, lineHeight: 24, fontWeight: '400', letterSpacing: 0.3 },
  PARAGRAPH_SMALL: { ...upright, fontSize: 14, lineHeight: 20, fontWeight: '400' },
  PARAGRAPH_XSMALL: { ...upright, fontSize: 12, lineHeight: 16, fontWeight: '400' },
} as const;
