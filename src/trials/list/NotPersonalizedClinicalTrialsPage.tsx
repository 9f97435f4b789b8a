import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { PersonalizationCTA } from '#/content/cta/PersonalizationCTA';
import { runAction } from '#/content/elements/runAction';
import { NextButton } from '#/design/buttons/NextButton';
import { StandardPage } from '#/design/page/StandardPage';
import { ScalableImage } from '#/design/ScalableImage';
import { SPACING } from '#/design/tokens/spacing';
import { LegacyPlainText } from '#/design/typography';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useMedicalRecordStatus } from '#/records/useMedicalRecordStatus';

import firstSample from '../../img/zero-state-trials-1.png';
import secondSample from '../../img/zero-state-trials-2.png';
import { PERSONALIZATION_NAVIGATION_ACTION } from '../personalizationNavigationAction';

/** Matches need to know the diagnosis: until then there are samples, and the way to tell about it. */
export function NotPersonalizedClinicalTrialsPage() {
  const hasGivenRecords = useMedicalRecordStatus() !== 'unauthorized';
  const width = useWindowDimensions().width - 2 * SPACING.BASE;

  const personalize = (place: 'Top' | 'Bottom') => () => {
    logEvent(`user-pressTrialsPersonalizationCta${place}`);
    runAction(PERSONALIZATION_NAVIGATION_ACTION);
  };

  return (
    <StandardPage testID="NotPersonalizedClinicalTrialsPage" hasJourneyTracker shouldHandleJourneyTrackerAnimation>
      <JourneyTrackerForNonProfile
        routeName="ClinicalTrials"
        containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE}
      />
      <PersonalizationCTA
        icon="microscope"
        bodyText={
          hasGivenRecords
            ? 'We’re retrieving your medical records. If you’d like some basic results now, you can answer a few questions about your diagnosis.'
            : 'Get personalized clinical trial matches based on your diagnosis.'
        }
        buttonText="Get Started"
        showButtonArrow
        onPress={personalize('Top')}
      />
      <LegacyPlainText size="small" style={styles.text}>
        Here’s a sample of what we can show you:
      </LegacyPlainText>
      <View style={styles.samples}>
        <ScalableImage source={firstSample} width={width} contentFit="contain" />
        <ScalableImage source={secondSample} width={width} contentFit="contain" />
      </View>
      <NextButton onPress={personalize('Bottom')} style={styles.button}>
        Unlock all features
      </NextButton>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  text: { marginTop: 24 },
  samples: { alignItems: 'center', gap: 16, marginTop: 16 },
  button: { alignSelf: 'stretch', marginTop: 24 },
});
