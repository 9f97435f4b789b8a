import { Dimensions, StyleSheet } from 'react-native';

import { SPACING } from './spacing';
import { TEXT_STYLES } from './textStyles';
import { THEME_COLORS } from './themeColors';

const disabled = { color: THEME_COLORS.textOnSurfaceDisabled };
const highEmphasis = { color: THEME_COLORS.textOnSurfaceHighEmphasisBlack };
const mediumEmphasis = { color: THEME_COLORS.textOnSurfaceMediumEmphasisBlack };
const primary = { color: THEME_COLORS.primary };

/** Width of a server-driven card, fixed when the app starts. */
export const cardWidth = Dimensions.get('window').width - 30;
export const carouselCardLeftPadding = 15;
export const carouselCardScaleFactor = 0.95;

export const CARD_TEXT_STYLES = StyleSheet.create({
  textButton: { ...TEXT_STYLES.LABEL_LARGE, ...primary },
  captionText: { ...TEXT_STYLES.LABEL_MEDIUM, ...mediumEmphasis },
  justifierText: { ...TEXT_STYLES.BODY_SMALL, ...disabled },
  subheadTextMediumEmphasis: { ...TEXT_STYLES.BODY_LARGE, ...mediumEmphasis },
  subheadTextHighEmphasis: { ...TEXT_STYLES.BODY_LARGE, ...highEmphasis },
});

export const SURFACE_TEXT_STYLES = StyleSheet.create({
  bookendJustifierText: { ...TEXT_STYLES.BODY_SMALL, ...disabled },
  bookendTextButton: { ...TEXT_STYLES.LABEL_LARGE, ...primary },
  titleRowCategoryText: TEXT_STYLES.TITLE_LARGE,
  titleRowSubHeaderText: { ...TEXT_STYLES.BODY_LARGE, ...mediumEmphasis },
  treatmentStepsNumber: TEXT_STYLES.HEADLINE_LARGE,
  treatmentCaptionText: { ...TEXT_STYLES.LABEL_MEDIUM, ...highEmphasis },
});

export const SURFACE_VIEW_STYLES = StyleSheet.create({
  surfaceContainer: {
    paddingTop: SPACING.SURFACE_TOP_PADDING,
    paddingBottom: SPACING.SURFACE_BOTTOM_PADDING,
    paddingHorizontal: SPACING.SURFACE_HORIZONTAL_PADDING,
    marginBottom: SPACING.SURFACE_BOTTOM_MARGIN,
  },
});
