import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { TitleLarge } from '#/design/typography';
import { useUserProfile } from '#/user/useUserProfile';

import { HowAreYouFeeling, type HowAreYouFeelingProps } from './HowAreYouFeeling';
import { SubmissionError } from './SubmissionError';

interface Props extends Pick<HowAreYouFeelingProps, 'onSubmitStart' | 'onSubmitSuccess' | 'onSubmitError'> {
  message?: string;
  /** The faces can't be pressed while one is being recorded or taken back. */
  isWaiting: boolean;
  onContinue: () => void;
}

/** The question of the daily prompt. */
export function MoodSelection({ message, isWaiting, onContinue, ...callbacks }: Props) {
  const { first_name: name } = useUserProfile();
  return (
    <View style={styles.content}>
      <View accessible accessibilityRole="header">
        <TitleLarge style={styles.centred}>{name ? `Hi, ${name}` : 'Welcome!'}</TitleLarge>
      </View>
      <View aria-hidden={isWaiting}>
        <HowAreYouFeeling
          {...callbacks}
          isFromModal
          loggedFrom="mood_tracker_modal"
          customTitleLabelStyle={styles.centred}
          customButtonsContainerStyle={styles.faces}
        />
        <LinearGradient
          colors={[COLORS.ZRV_CREAM, COLORS.ZRV_LIGHT_BLUE]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.scale}
        />
        <LoadingOverlay visible={isWaiting} />
      </View>
      {message ? <SubmissionError message={message} /> : null}
      <View style={styles.end}>
        <PrimaryButton
          fullWidth
          buttonColor={COLORS.ZRV_DARK_BLUE}
          testID="MoodTrackerModalContinueButton"
          onPress={onContinue}
        >
          Continue
        </PrimaryButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: SPACING.BASE },
  centred: { textAlign: 'center' },
  faces: { marginTop: 50 },
  scale: { height: 5, marginTop: 16, borderRadius: 2.5 },
  // At the end of the sheet, and never too near to what stands above.
  end: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: SPACING.SMALL },
});
