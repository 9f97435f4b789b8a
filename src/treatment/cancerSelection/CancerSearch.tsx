import { FlatList, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { SearchForm } from '#/design/forms/SearchForm';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';

import { diseasesService, OTHER_SLUG, type Disease } from '../diseases/diseasesService';
import { TimelineUpdateCancelButton } from '../timeline/timelineUpdate';
import { CancerSelectionButton, type CancerSelectionButtonProps } from './CancerSelectionButton';
import { CancerSelectionFooter } from './CancerSelectionFooter';
import { useCancerSearch } from './useCancerSearch';
import { useCancerSelection, type CancerSelectionMode, type CancerSelectionOptions } from './useCancerSelection';

/** Finds any cancer type of the catalogue. */
export function CancerSearch() {
  const { params } = useAppRoute<CancerSelectionMode>();
  const options: CancerSelectionOptions = {
    isOnboarding: Boolean(params.isOnboarding),
    isTimelineUpdate: Boolean(params.isTimelineUpdate),
    isModalPresentation: Boolean(params.isModalPresentation),
    editMode: Boolean(params.editMode),
    currentScreen: 'Search',
  };
  const { isOnboarding, isTimelineUpdate, editMode } = options;
  const selection = useCancerSelection(options);
  const search = useCancerSearch(isOnboarding, isTimelineUpdate);
  useAnalyticsViewEvent('CancerSelection-Search-View', { onboarding: isOnboarding, timeline_update: isTimelineUpdate });

  function pressResult(disease: Disease) {
    if (disease.slug !== OTHER_SLUG) search.setDebouncableSearchQuery(disease.name);
    selection.handlePressDiseaseSelectionButton(disease);
  }

  function cancelUpdate() {
    logAnalyticsEvent('Click', {
      feature_name: 'CancerSelection',
      component_name: 'Search',
      button_name: 'Cancel',
      timeline_update: isTimelineUpdate,
    });
    selection.setSelectedDisease(null);
  }

  const buttonProps = {
    isDiseasePending: selection.isDiseasePending,
    isDiseaseSelected: selection.isDiseaseSelected,
    editMode,
    disabled: selection.isLoading,
  };
  const hasFoundNothing =
    search.results.length === 0 && !search.isLoadingOrRefetching && search.debouncableSearchQuery !== '';

  return (
    <StandardPage
      testID="CancerSearch"
      standardBackBehavior
      disableScroll
      disableFooterPadding
      isModalPresentation={options.isModalPresentation}
      navBarChildren={isTimelineUpdate && <TimelineUpdateCancelButton onPress={cancelUpdate} />}
      footerComponent={<CancerSelectionFooter {...options} />}
    >
      <SearchForm
        label="Search cancer type"
        autoFocusOnBlank
        debouncableSearchQuery={search.debouncableSearchQuery}
        setDebouncableSearchQuery={search.setDebouncableSearchQuery}
        forceUpdateQuery={search.forceUpdateQuery}
        isLoading={search.isLoadingOrRefetching}
      />
      <FlatList
        testID="CancerSearchResults"
        data={search.results}
        keyExtractor={({ slug }) => slug}
        renderItem={({ item }) => <CancerSelectionButton disease={item} onPress={pressResult} {...buttonProps} />}
        keyboardShouldPersistTaps="handled"
        onEndReached={search.loadMore}
        onEndReachedThreshold={0.25}
        ListFooterComponent={
          hasFoundNothing ? (
            <EmptyDataState handleDiseaseSelect={selection.handlePressDiseaseSelectionButton} {...buttonProps} />
          ) : null
        }
        contentContainerStyle={styles.results}
      />
    </StandardPage>
  );
}

interface EmptyDataStateProps extends Omit<CancerSelectionButtonProps, 'disease' | 'onPress'> {
  handleDiseaseSelect: (disease: Disease) => void;
}

/** Whatever somebody searches for, there is something to choose. */
function EmptyDataState({ handleDiseaseSelect, ...buttonProps }: EmptyDataStateProps) {
  return (
    <View>
      <CancerSelectionButton disease={diseasesService.otherDisease} onPress={handleDiseaseSelect} {...buttonProps} />
      <BodyLarge emphasis="medium" style={styles.hint}>
        Select &quot;Other&quot; to access tools to navigate your care, curated news, and oncology nurse practitioners.
      </BodyLarge>
    </View>
  );
}

const styles = StyleSheet.create({
  results: { paddingBottom: 24 },
  hint: { marginTop: 16 },
});
