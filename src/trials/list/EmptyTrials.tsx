import { StyleSheet, View } from 'react-native';

import { TextButton } from '#/design/buttons/TextButton';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';

import type { ClinicalTrialFilterKey, ClinicalTrialSortKey } from '../trialSearch';
import { useUserLocationQuery } from '../useUserLocationQuery';

interface Props {
  sortKey: ClinicalTrialSortKey;
  filters: ClinicalTrialFilterKey[];
  /** No answer has come, so that nobody knows whether there are trials. */
  hasFailed: boolean;
  retry: () => void;
}

/** Says why no trial is listed. */
export function EmptyTrials({ sortKey, filters, hasFailed, retry }: Props) {
  const { data: location } = useUserLocationQuery();
  const isLost = sortKey === 'distance' && !location;
  const isFilteredOut = filters.length > 0 && !hasFailed;
  return (
    <View style={styles.block} testID="ClinicalTrialsEmpty">
      <BodyLarge accessibilityRole="alert" style={styles.message}>
        {isLost ? NO_LOCATION : isFilteredOut ? NONE_LEFT : NOTHING_LOADED}
      </BodyLarge>
      <TextButton onPress={retry} testID="ClinicalTrialsRetry">
        Retry
      </TextButton>
    </View>
  );
}

const NO_LOCATION =
  "We're sorry, we're having trouble loading your location. Please make sure you have location permissions enabled.";
const NONE_LEFT = "We're sorry, we can't find any clinical trials with that set of filters right now.";
const NOTHING_LOADED = "We're sorry, we're having trouble loading clinical trials right now.";

const styles = StyleSheet.create({
  block: { alignItems: 'center', justifyContent: 'center', gap: SPACING.SMALL, paddingVertical: SPACING.BASE, paddingHorizontal: SPACING.SMALL },
  message: { textAlign: 'center' },
});
