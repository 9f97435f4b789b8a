import { StyleSheet, View } from 'react-native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { PersonalizationCTA } from '#/content/cta/PersonalizationCTA';
import { StandardPage } from '#/design/page/StandardPage';

import { ConnectAdditionalRecordsButton } from '../ConnectAdditionalRecordsButton';
import { requestRecordsByEmail } from '../summary/requestRecordsByEmail';

/** Records that have been read, without a summary to show. */
export function MedicalRecordsAnalyzed({ nested = false }: { nested?: boolean }) {
  useAnalyticsViewEvent('MedicalRecords-RecordsAnalyzed-View');
  return (
    <StandardPage testID="MedicalRecordsAnalyzed" standardBackBehavior={!nested} contentContainerStyle={styles.page}>
      <PersonalizationCTA
        showIconAbove
        titleText="The app is now personalized for you based on your medical records"
        bodyText="Tap below if you'd like to receive a digital copy of your records via secure email."
        buttonText="Email records to me"
        onPress={() => void requestRecordsByEmail()}
      />
      <View style={styles.more}>
        <ConnectAdditionalRecordsButton />
      </View>
    </StandardPage>
  );
}

const styles = StyleSheet.create({ page: { flexGrow: 1 }, more: { flexGrow: 1, justifyContent: 'center' } });
