import { StyleSheet, View } from 'react-native';

import { DefaultError } from '#/design/feedback/DefaultError';
import { FullScreenLoadingIndicator } from '#/design/feedback/LoadingPage';
import { BodyLarge, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import type { MedicationFlowSource } from '../flow/medicationFlowContext';
import type { CatalogueMedication, CatalogueRegimen } from '../userMedication';
import type { MedicationRecommendation } from './medicationsSearchService';
import { MedicationOrTreatmentResultRow, MedicationResultRow, TreatmentResultRow } from './resultRows';

interface Common {
  recommendations: MedicationRecommendation[];
  source?: MedicationFlowSource;
  cancelAction?: DataDrivenAction;
}

interface Props extends Common {
  regimens: CatalogueRegimen[];
  medications: CatalogueMedication[];
  isLoading: boolean;
  /** Both searches have answered. */
  resultsFetched: boolean;
  /** A search got no answer: that there is nothing isn't known then. */
  hasFailed: boolean;
  retry: () => void;
  searchQuery: string;
}

const HINT = 'You can search a drug or regimen by both brand and generic names.';

/** What lies under the search field. */
export function MedicationSearchResults({ recommendations, regimens, medications, searchQuery, ...search }: Props) {
  const { source, cancelAction } = search;
  const context = { source, cancelAction };
  if (search.isLoading) return <FullScreenLoadingIndicator testID="MedicationsLoadingView" style={styles.loading} />;
  if (!searchQuery.trim()) return <RecommendedList recommendations={recommendations} {...context} />;

  const hasNothing = regimens.length + medications.length === 0;
  if (hasNothing && search.hasFailed) return <DefaultError retry={search.retry} retryButtonTestID="MedicationsSearchRetryButton" />;
  if (hasNothing && search.resultsFetched) {
    return (
      <ZeroStateText
        text={`We couldn't find anything for "${searchQuery}".\n\nCheck for any typos and try again. ${HINT}`}
      />
    );
  }
  return (
    <>
      {regimens.map((regimen) => (
        <TreatmentResultRow key={`regimen-${regimen.id}`} regimen={regimen} {...context} />
      ))}
      {medications.map((medication) => (
        <MedicationResultRow key={`medication-${medication.id}`} medication={medication} {...context} />
      ))}
    </>
  );
}

function RecommendedList({ recommendations, ...context }: Common) {
  if (recommendations.length === 0) return <ZeroStateText text={HINT} />;
  return (
    <>
      <View accessible accessibilityRole="header" style={styles.heading}>
        <TitleMedium>Frequently added for selected diagnosis</TitleMedium>
      </View>
      {recommendations.map((recommendation) => (
        <MedicationOrTreatmentResultRow
          key={`${recommendation.type}-${recommendation.item.id}`}
          recommendation={recommendation}
          {...context}
        />
      ))}
    </>
  );
}

function ZeroStateText({ text }: { text: string }) {
  return (
    <BodyLarge emphasis="medium" style={styles.zeroState}>
      {text}
    </BodyLarge>
  );
}

const styles = StyleSheet.create({
  loading: { height: 160, paddingTop: 24 },
  heading: { marginTop: 16 },
  zeroState: { marginVertical: 24, textAlign: 'center' },
});
