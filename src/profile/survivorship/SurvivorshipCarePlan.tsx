import { useNavigation } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { NavigationListCompactCard } from '#/content/cards/NavigationListCompactCard';
import { TextButton } from '#/design/buttons/TextButton';
import { FONT_MULTIPLIER } from '#/design/kit';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, TitleLarge } from '#/design/typography';
import { useUserProfile } from '#/user/useUserProfile';

import illustration from '../../img/icon-survivorship-care-plan.png';
import { userIsNciScpBreastCohort } from './userIsNciScp';

/** What people see in place of their treatment plan after treatment. */
export function SurvivorshipCarePlan() {
  const { navigate } = useNavigation();
  const profile = useUserProfile();
  const cancerType = userIsNciScpBreastCohort(profile) ? 'breast' : 'prostate';
  const openArticle = (target: string) => navigate('StaticContent', { target });

  function go(open: () => void, button_name: string) {
    open();
    logEvent('Survivorship-Plan-Click', {
      patient_id: profile.id,
      cancer_type: cancerType,
      button_name,
      platform: 'mobile',
    });
  }

  const rows = [
    { title: 'What To Expect', icon: 'help-circle-outline', open: () => openArticle('survivorship-what-to-expect') },
    { title: 'Long-term & Late Effects', icon: 'heart-outline', open: () => navigate('LongTermAndLateEffects') },
    {
      title: 'Cancer Screening & Surveillance',
      icon: 'magnify',
      open: () => openArticle(`survivorship-${cancerType}-cancer-screening-and-surveillance`),
    },
    { title: 'Follow Up Care', icon: 'location-enter', open: () => navigate('FollowUpCare') },
    { title: 'Lifestyle Recommendations', icon: 'karate', open: () => openArticle('lifestyle-recommendations') },
  ];

  return (
    <StandardPage testID="Plan" disableAndroidBackButton>
      <View style={styles.titleRow}>
        <View accessible accessibilityRole="header" style={styles.title}>
          <TitleLarge>Overview</TitleLarge>
        </View>
        <TextButton
          maxFontSizeMultiplier={FONT_MULTIPLIER}
          testID="SurvivorshipCarePlanShareButton"
          onPress={() => go(() => navigate('SurvivorshipCarePlanPdfViewer'), 'share')}
        >
          Share
        </TextButton>
      </View>
      <View style={styles.introduction}>
        <BodyLarge emphasis="medium" style={styles.text}>
          Cancer treatment has side effects that need to be monitored. Your plan helps to inform you of what’s needed to
          maintain optimal health.
        </BodyLarge>
        <Image source={illustration} accessible={false} />
      </View>
      {rows.map(({ title, icon, open }, index) => (
        <NavigationListCompactCard
          key={title}
          title={title}
          icon={icon}
          isFirst={index === 0}
          testID={`SurvivorshipCarePlanRow-${index}`}
          onPress={() => go(open, title.toLowerCase())}
        />
      ))}
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexShrink: 1 },
  introduction: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 8, marginBottom: 24 },
  text: { flex: 1 },
});
