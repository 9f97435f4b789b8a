import { StyleSheet } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { FixedFooter } from '#/design/page/FixedFooter';
import { SPACING } from '#/design/tokens/spacing';

import { useCancerSelection, type CancerSelectionOptions } from './useCancerSelection';

/** Saves the picked cancer type. It shows only when there is something to save. */
export function CancerSelectionFooter(options: CancerSelectionOptions) {
  const { userDiseaseSlug, selectedDisease, isLoading, handleSaveDiseaseSelectionAndNavigate } = useCancerSelection(options);
  if (!options.editMode || !selectedDisease) return null;
  // The profile knows the choice before all that hangs on it is up to date.
  if (selectedDisease.slug === userDiseaseSlug && !isLoading) return null;

  function saveSelection() {
    logAnalyticsEvent('Click', {
      feature_name: 'CancerSelection',
      component_name: options.currentScreen,
      button_name: 'Next',
      onboarding: options.isOnboarding,
      timeline_update: options.isTimelineUpdate,
    });
    if (selectedDisease) void handleSaveDiseaseSelectionAndNavigate(selectedDisease);
  }

  return (
    <FixedFooter
      showFixedFooterShadow
      containerStyle={styles.footer}
      primaryButtonProps={{
        buttonText: 'Next',
        testID: 'CancerSelectionFooter-NextButton',
        contentStyle: styles.reversed,
        loading: isLoading,
        disabled: isLoading,
        onPress: saveSelection,
      }}
    />
  );
}

const styles = StyleSheet.create({
  // From edge to edge of the page, and no higher than its button.
  footer: {
    flexGrow: 0,
    marginHorizontal: -SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
  },
  reversed: { flexDirection: 'row-reverse' },
});
