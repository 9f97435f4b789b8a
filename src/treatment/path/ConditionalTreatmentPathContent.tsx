import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { useRetry } from '#/design/feedback/DefaultError';
import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { useAppTheme } from '#/design/theme';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';

import type { TreatmentPathStep } from './treatmentPath';
import { TreatmentPathNoDqState } from './TreatmentPathNoDqState';
import { TreatmentPathSteps } from './TreatmentPathSteps';
import { YourTreatmentPathWrapper } from './YourTreatmentPathWrapper';

interface Props {
  finishedDiagnosticFlow: boolean;
  finishedMedicalFlow: boolean;
  loading: boolean;
  errorMsg: string | null;
  treatmentSteps: TreatmentPathStep[];
  fetchTreatmentsData: () => void;
}

export function ConditionalTreatmentPathContent({ finishedDiagnosticFlow, finishedMedicalFlow, ...path }: Props) {
  if (!finishedDiagnosticFlow) return <TreatmentPathNoDqState finishedMedicalFlow={finishedMedicalFlow} />;
  return <YourTreatmentPathWrapper>{contentOf(path)}</YourTreatmentPathWrapper>;
}

function contentOf({ errorMsg, loading, treatmentSteps, fetchTreatmentsData }: Omit<Props, `finished${string}`>) {
  if (errorMsg) return <LoadError message={errorMsg} retry={fetchTreatmentsData} />;
  return loading ? <LegacyLoading /> : <TreatmentPathSteps steps={treatmentSteps} />;
}

function LoadError({ message, retry }: { message: string; retry: () => void }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.error}>
      <BodyLarge style={[styles.errorText, { color: colors.error }]}>{message}</BodyLarge>
      <PrimaryButton {...useRetry(retry)} testID="TreatmentPathRetryButton">
        Try Again
      </PrimaryButton>
    </View>
  );
}

const styles = StyleSheet.create({
  error: { gap: SPACING.SMALL, alignItems: 'center' },
  errorText: { textAlign: 'center' },
});
