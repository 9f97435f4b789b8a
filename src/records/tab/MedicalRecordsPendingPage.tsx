import { StyleSheet, View } from 'react-native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { DividerComponent } from '#/design/DividerComponent';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, HeadlineSmall, TitleMedium } from '#/design/typography';
import { buildSettings } from '#/platform/buildSettings';
import { CachedImage } from '#/platform/imageView';

import { ConnectAdditionalRecordsButton } from '../ConnectAdditionalRecordsButton';
import { AdditionalRecordsHint } from '../summary/MedicalRecordSummary';
import { useWasSecondOpinionOfferStarted } from '../medicalRecords';

const OFFER_ICON = `${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/personalize_offer_icon.png`;

/** While the records are on their way. */
export function MedicalRecordsPendingPage() {
  const wasOfferStarted = useWasSecondOpinionOfferStarted();
  useAnalyticsViewEvent('MedicalRecords-AuthorizationPending-View');
  return (
    <StandardPage testID="MedicalRecordsPendingPage" contentContainerStyle={styles.page}>
      <View accessible accessibilityRole="header">
        <HeadlineSmall>Your medical records are being retrieved and processed</HeadlineSmall>
      </View>
      <BodyLarge>
        Processing medical records may take up to three weeks. Once your records have been processed, you will be notified and
        your personalized oncology summary will be available in the app. In the meantime, the app is personalized based on your
        answers.
      </BodyLarge>
      {wasOfferStarted ? <SecondOpinionPending /> : null}
      <AdditionalRecordsHint />
      <ConnectAdditionalRecordsButton />
    </StandardPage>
  );
}

export function SecondOpinionPending() {
  return (
    <View>
      <DividerComponent disableTopMargin />
      <View style={styles.offer}>
        <View style={styles.offerTexts}>
          <TitleMedium>$400 gift card is pending</TitleMedium>
          <BodyLarge emphasis="medium">We will send you the gift card upon receiving your medical records</BodyLarge>
        </View>
        <CachedImage source={OFFER_ICON} contentFit="contain" style={styles.offerIcon} />
      </View>
      <DividerComponent disableTopMargin />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  offer: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  offerTexts: { flex: 1, gap: 4 },
  offerIcon: { width: 48, height: 48 },
});
