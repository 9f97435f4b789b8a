import type { ComponentProps } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { PersonalizationCTA } from '#/content/cta/PersonalizationCTA';
import { runAction } from '#/content/elements/runAction';
import { NextButton } from '#/design/buttons/NextButton';
import { ScalableImage } from '#/design/ScalableImage';
import { SPACING } from '#/design/tokens/spacing';
import { LegacyPlainText } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';
import { PERSONALIZATION_NAVIGATION_ACTION } from '#/trials/personalizationNavigationAction';

import recordsPicture from '../../img/medical-records-screenshot.png';
import pathPicture from '../../img/treatment-path-screenshot.png';
import { YourTreatmentPathWrapper } from './YourTreatmentPathWrapper';

/** Invites people to tell about their diagnosis, and shows what they get for it. */
export function TreatmentPathNoDqState({ finishedMedicalFlow }: { finishedMedicalFlow: boolean }) {
  function unlock() {
    logEvent('user-pressTreatmentsPersonalizationCtaBottom');
    void navigationService.resetToHome({ name: 'PersonalizationCenter' });
  }

  return (
    <YourTreatmentPathWrapper>
      <PersonalizationCta finishedMedicalFlow={finishedMedicalFlow} />
      <LegacyPlainText size="small" style={styles.firstText}>
        Unlock your cancer treatment path options based on your specific diagnosis
      </LegacyPlainText>
      <View style={styles.centred}>
        <Screenshot source={pathPicture} />
        <LegacyPlainText size="small" style={styles.text}>
          Access your own medical records anytime with one easy-to-read, consolidated secure report
        </LegacyPlainText>
        <Screenshot source={recordsPicture} />
      </View>
      <NextButton onPress={unlock} style={styles.button}>
        Unlock all features
      </NextButton>
    </YourTreatmentPathWrapper>
  );
}

function PersonalizationCta({ finishedMedicalFlow }: { finishedMedicalFlow: boolean }) {
  function begin() {
    logEvent('user-pressTreatmentsPersonalizationCtaTop');
    runAction(PERSONALIZATION_NAVIGATION_ACTION);
  }

  return (
    <PersonalizationCTA
      icon="stethoscope"
      bodyText={
        finishedMedicalFlow
          ? 'We’re retrieving your medical records. If you’d like some basic results now, you can answer a few questions about your diagnosis.'
          : 'Navigate your own personal treatment path & medical records all in one place.'
      }
      buttonText="Get Started"
      showButtonArrow
      onPress={begin}
    />
  );
}

const PICTURE_WIDTH = Dimensions.get('window').width - 2 * SPACING.BASE;

function Screenshot({ source }: { source: ComponentProps<typeof ScalableImage>['source'] }) {
  return <ScalableImage source={source} width={PICTURE_WIDTH} contentFit="contain" style={styles.picture} />;
}

const styles = StyleSheet.create({
  firstText: { marginTop: 24 },
  centred: { alignItems: 'center' },
  text: { marginTop: 16 },
  picture: { alignSelf: 'flex-start', marginTop: 24, marginLeft: 10 },
  button: { alignSelf: 'stretch', marginTop: 16, marginHorizontal: 24 },
});
