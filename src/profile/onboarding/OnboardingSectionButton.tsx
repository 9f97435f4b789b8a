/*
 * Maps the state of one answer onto the shared SectionButton. While an answer is being saved, the
 * selected button shows a spinner and stays enabled, and the unselected ones are disabled but keep
 * their resting mark.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';

import { CHOSEN_ROW, SectionButton } from '#/design/buttons/SectionButton';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

interface Props {
  label: string;
  subtitle?: string;
  selected: boolean;
  /** An answer is being saved: the others wait. */
  loading: boolean;
  /** A tap leads on to the next question. */
  isOnboarding: boolean;
  /**
   * Placed after the default subtitle style in the array, so its values win.
   */
  customSubtitleStyle?: StyleProp<TextStyle>;
  testID?: string;
  onPress: () => void;
}

/** One answer to a question about the person. */
export function OnboardingSectionButton(props: Props) {
  const { label, subtitle, selected, loading, isOnboarding, customSubtitleStyle, testID, onPress } = props;
  const { colors } = useAppTheme();
  // During onboarding the arrow announces that a tap leads on; elsewhere a radio button shows
  // which answer is current.
  const restingMark = isOnboarding ? 'arrow' : 'radioButton';

  // When the answer isn't selected the style is false, which React Native ignores.
  return (
    <SectionButton
      testID={testID}
      label={label}
      subtitle={subtitle}
      buttonLabelStyle={styles.label}
      subtitleLabelStyle={[styles.subtitle, customSubtitleStyle]}
      chevronVariant={loading && selected ? 'spinner' : restingMark}
      chevronColor={colors.primary}
      radioButtonStatus={selected ? 'checked' : 'unchecked'}
      style={selected && [CHOSEN_ROW, { borderColor: colors.primary }]}
      disabled={loading && !selected}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  label: { color: COLORS.BLACK_87, fontSize: 16, fontWeight: '600', lineHeight: 24 },
  subtitle: { ...TEXT_STYLES.BODY_MEDIUM, color: COLORS.BLACK_60, fontWeight: '400' },
});
