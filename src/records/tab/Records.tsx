import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SECOND_MILLIS } from '#/base/time';
import { ActivityIndicator } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { createPageVisitEvent } from '#/navigation/actions/actionableEvents';
import { logLegacyNavigationEvent } from '#/navigation/navigationEvents';

import { useMedicalRecordsCtaData, type MedicalRecordSummaryData } from '../medicalRecords';
import { MedicalRecordSummary } from '../summary/MedicalRecordSummary';
import { useMedicalRecordState, useMedicalRecordStatus, type MedicalRecordStatus } from '../useMedicalRecordStatus';
import { MedicalRecordsAnalyzed } from './MedicalRecordsAnalyzed';
import { MedicalRecordsAuthorizationIntro } from './MedicalRecordsAuthorizationIntro';
import { MedicalRecordsPendingPage } from './MedicalRecordsPendingPage';

const LONGEST_WAIT = 5 * SECOND_MILLIS;

/** The tab of somebody's medical records, as far as they have come. */
export function Records() {
  const { medicalRecordSummary: summary, isLoading: isStateLoading } = useMedicalRecordState();
  const status = useMedicalRecordStatus();
  const { isPending: isIntroductionPending } = useMedicalRecordsCtaData();
  const needsIntroduction = status === 'unauthorized' && !summary;
  const isLoading = isStateLoading || (needsIntroduction && isIntroductionPending);
  const [isOverdue, setIsOverdue] = useState(false);
  usePageVisit(isLoading, status, summary);

  if (isLoading && !isOverdue) return <Loading onOverdue={() => setIsOverdue(true)} />;
  if (summary) return <MedicalRecordSummary summary={summary.summary} nested />;
  if (status === 'processed') return <MedicalRecordsAnalyzed nested />;
  if (status === 'authorized') return <MedicalRecordsPendingPage />;
  return <MedicalRecordsAuthorizationIntro />;
}

/** The name of the page that is shown, for the backend; some have one of old for analytics too. */
const VISITS: Record<'summary' | MedicalRecordStatus, { page: string; legacyName?: string }> = {
  summary: { page: 'summary', legacyName: 'MedicalRecordSummary' },
  processed: { page: 'analyzed', legacyName: 'MedicalRecordsAnalyzed' },
  authorized: { page: 'processing' },
  unauthorized: { page: 'authorization', legacyName: 'MedicalRecordsAuthorizationIntro' },
};

function usePageVisit(isLoading: boolean, status: MedicalRecordStatus, summary: MedicalRecordSummaryData | null) {
  const isShown = useIsFocused() && !isLoading;
  const hasContent = Boolean(summary?.summary || summary?.structuredContent);

  const recordVisit = useEffectEvent(() => {
    const { page, legacyName } = VISITS[hasContent ? 'summary' : status];
    if (legacyName) logLegacyNavigationEvent(legacyName);
    createPageVisitEvent('medical-records', page).catch(() => {}); // The next visit posts again.
  });
  useEffect(() => {
    if (isShown) recordVisit();
  }, [isShown, status, summary?.summary, summary?.structuredContent]);
}

/** On a bad connection the page that the stored profile gives is better than none. */
function Loading({ onOverdue }: { onOverdue: () => void }) {
  const { colors } = useAppTheme();
  const tellOverdue = useEffectEvent(onOverdue);
  useEffect(() => {
    const timer = setTimeout(() => tellOverdue(), LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.loading}>
      <ActivityIndicator size="large" color={colors.primary} />
    </View>
  );
}

const styles = StyleSheet.create({ loading: { flex: 1, justifyContent: 'center' } });
