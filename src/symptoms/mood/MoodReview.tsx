import { StyleSheet, View } from 'react-native';

import { ApiDrivenCtaContent } from '#/content/modals/ApiDrivenCtaContent';
import type { CtaContentData } from '#/content/modals/ctaContentData';
import { BackButton } from '#/design/page/BackButton';
import { SPACING } from '#/design/tokens/spacing';

interface Props {
  /** What the server says to the feeling. */
  content?: CtaContentData;
  onBack: () => void;
  onContinue: () => void;
}

/** Follows an answer to the daily prompt, with a way back that takes it back. */
export function MoodReview({ content = BUILT_IN_REVIEW, onBack, onContinue }: Props) {
  return (
    <View style={styles.review}>
      <View style={styles.back}>
        <BackButton onPress={onBack} />
      </View>
      <ApiDrivenCtaContent
        ctaContentData={{ ...content, customStyles: { ...IN_SHEET, ...content.customStyles } }}
        clientDefinedPrimaryButtonOnPress={onContinue}
      />
    </View>
  );
}

/** For a feeling that the server has nothing to say to. */
const BUILT_IN_REVIEW: CtaContentData = {
  variant: 'moodTracker',
  bodyMarkdown: '### Are you experiencing any symptoms that make you feel that way?',
  primaryButton: {
    buttonText: 'Continue',
    onPressAction: [
      {
        requiresVersionGt: '0.0.0',
        type: 'analyticsEvent',
        payload: { eventName: 'MoodTrackerModal-Review-Click', eventData: { button_name: 'Continue' } },
      },
    ],
  },
};

/** Fills the sheet, with the buttons at its end, unless the server wants it otherwise. */
const IN_SHEET: CtaContentData['customStyles'] = {
  contentContainer: { flexGrow: 1, paddingTop: 0 },
  header: { fontWeight: '600' },
  bodyContainer: { marginTop: SPACING.TINY },
  buttonsContainer: { marginTop: 'auto' },
};

const styles = StyleSheet.create({
  review: { flexGrow: 1 },
  back: { alignItems: 'flex-start', padding: SPACING.BASE },
});
