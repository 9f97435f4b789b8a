import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { logEvent } from '#/analytics/events';
import { DefaultError } from '#/design/feedback/DefaultError';
import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppRoute } from '#/navigation/useAppRoute';

import { useGeneticTesting, type GeneticTestingResult } from './geneticTestingResult';
import { GeneticTestingNoResultsUI } from './GeneticTestingNoResultsUI';
import { GeneticTestingResultsUI } from './GeneticTestingResultsUI';

export interface GeneticTestingParams {
  showBackButton: boolean;
}

/** Whether genetic testing makes sense for the person, and how to get tested. */
export function GeneticTesting() {
  const { params } = useAppRoute<GeneticTestingParams>();
  return (
    <StandardPage
      testID="GeneticTesting"
      standardBackBehavior={params.showBackButton === true}
      contentContainerStyle={styles.page}
      shouldHandleJourneyTrackerAnimation
    >
      <Content />
    </StandardPage>
  );
}

function Content() {
  const { data: state, isPending, refetch } = useGeneticTesting();
  useResultEvent(state?.result);
  if (isPending) return <LegacyLoading />;
  if (!state) return <DefaultError retry={refetch} />;
  if (!state.result) return <GeneticTestingNoResultsUI hasStartedQuestionnaire={state.hasStartedQuestionnaire} />;
  return <GeneticTestingResultsUI {...state.result} />;
}

function useResultEvent(result: GeneticTestingResult | null | undefined) {
  useEffect(() => {
    if (result) logEvent('user-showGeneticResults', { result: result.originalResult });
  }, [result]);
}

const styles = StyleSheet.create({ page: { flexGrow: 1 } });
