/*
 * Builds the styles that form pages and questionnaires share, from the theme's colours and the
 * design tokens. They are hooks because the colours come from `useAppTheme`, so they must be
 * called while a component renders.
 */
import { StyleSheet } from 'react-native';

import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { SPACING } from '../tokens/spacing';
import { TEXT_STYLES } from '../tokens/textStyles';

/** Icon size of the answer rows of questionnaires. */
export const QUESTIONNAIRE_ICON_SIZE = 24;

/**
 * Label and frame share one accent. Focus beats error, and error beats the plain border: a field
 * that is both focused and in error is painted in the primary colour, and turns to the error
 * colour once it loses the focus.
 */
export function useFormPageStyles(isFocused = false, isInError = false) {
  const { colors } = useAppTheme();
  const errorOrBorder = isInError ? colors.error : colors.inputBorder;
  const accent = isFocused ? colors.primary : errorOrBorder;

  return StyleSheet.create({
    header: { marginBottom: SPACING.SMALL },
    subHead: { marginTop: SPACING.TINY },
    pickerOrDropDownLabelStyle: {
      ...TEXT_STYLES.BODY_SMALL,
      color: accent,
      position: 'absolute',
      // Half of it stands above the frame's edge, however large the text is.
      top: 0,
      transform: [{ translateY: '-50%' }],
      left: 8,
      zIndex: 5001,
      paddingHorizontal: 4,
      backgroundColor: COLORS.WHITE,
    },
    pickerOrDropDownDefaultStyle: {
      minHeight: 56,
      borderRadius: 4,
      borderColor: accent,
      borderWidth: isFocused ? 2 : 1,
    },
  });
}

/**
 * Takes no state, as these rows have no focus or error look.
 */
export function useQuestionnairePageStyles() {
  const { colors } = useAppTheme();
  return StyleSheet.create({
    answerRowContainer: { marginBottom: 32, marginRight: 12 },
    answerRow: { flexDirection: 'row', alignItems: 'center' },
    answerLabel: { ...TEXT_STYLES.BODY_LARGE, color: colors.textOnSurfaceHighEmphasisBlack, marginHorizontal: 12 },
  });
}
