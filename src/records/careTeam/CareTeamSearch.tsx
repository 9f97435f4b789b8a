import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { CancelButton } from '#/design/buttons/CancelButton';
import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { SearchForm } from '#/design/forms/SearchForm';
import { BackKey } from '#/design/page/BackKey';
import { StandardPage } from '#/design/page/StandardPage';
import { usePageSave } from '#/design/page/usePageSave';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { TitleMedium } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';

import { flattenResultsByPracticeLocation, getInstitutionName } from '../providers/institutions';
import { SearchMedicalInstitutionResultsList } from '../providers/SearchMedicalInstitutionResultsList';
import { useSearchResults } from '../providers/useSearchResults';
import type { InstitutionRecord } from '../selectedInstitutions';
import { readProviderType, useCareTeam, useSaveCareTeamMember, type ProviderType } from './careTeamService';
import { SearchedAndFoundNothing } from './SearchedAndFoundNothing';
import { useGeolocation } from './useGeolocation';

export interface CareTeamSearchParams {
  /** What the provider will be to the person. */
  providerType: ProviderType;
  isOnboarding: boolean;
}

/** Finds somebody for the care team, near the person. */
export function CareTeamSearch() {
  const providerType = readProviderType(useAppRoute<CareTeamSearchParams>().params.providerType);
  return providerType ? <SearchPage providerType={providerType} /> : null;
}

function SearchPage({ providerType }: { providerType: ProviderType }) {
  const { id: provider_type_id, displayName } = providerType;
  const role = displayName.toLowerCase();
  const { goBack } = useNavigation();
  const { top, bottom } = useSafeAreaInsets();
  const { isAdding, add } = useAddMember(providerType);
  useAnalyticsViewEvent('CareTeamSearch--View', { provider_type_id });

  function close() {
    logAnalyticsEvent('Click', { feature_name: 'CareTeamSearch', component_name: '', button_name: 'cancel' });
    goBack();
  }

  function answerBackKey() {
    close();
    return true;
  }

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <StatusBar barStyle="light-content" backgroundColor="black" />
      <StandardPage
        testID="CareTeamSearch"
        disableSafeArea
        disableScroll
        disableTopPadding
        contentContainerStyle={{ paddingBottom: bottom }}
        navBarTitle={
          <View accessible accessibilityRole="header" style={styles.title}>
            <TitleMedium>{`Add ${role}`}</TitleMedium>
          </View>
        }
        navBarChildren={<CancelButton onPress={close} />}
      >
        <BackKey answer={answerBackKey} />
        <ProviderSearch role={role} providerTypeId={provider_type_id} isAdding={isAdding} onChoose={add} />
      </StandardPage>
    </View>
  );
}

interface SearchProps {
  role: string;
  providerTypeId: ProviderType['id'];
  isAdding: boolean;
  onChoose: (provider: InstitutionRecord) => void;
}

function ProviderSearch({ role, providerTypeId, isAdding, onChoose }: SearchProps) {
  const [searchQuery, setSearchQuery] = useState('');
  const { data: location } = useGeolocation();
  const { data: careTeam = [] } = useCareTeam();
  const search = useSearchResults(searchQuery, 'individual', location);
  const isSearching = search.isLoading && searchQuery !== '';

  return (
    <>
      <SearchForm
        placeholder={`Search for your ${role}`}
        autoFocusOnBlank
        disabled={isAdding}
        debouncableSearchQuery={searchQuery}
        setDebouncableSearchQuery={setSearchQuery}
        forceUpdateQuery={search.forceUpdateQuery}
      />
      <View style={styles.results}>
        {isSearching ? null : (
          <SearchMedicalInstitutionResultsList
            medicalInstitutions={flattenResultsByPracticeLocation(search.results)}
            selectedMedicalInstitutions={careTeam}
            providerTypeId={providerTypeId}
            onSelectSearchResult={onChoose}
            searchQuery={search.debouncedQuery}
            searchResultsFetched={search.searchResultsFetched}
            searchedAndFoundNothingComponent={<SearchedAndFoundNothing searchQuery={search.debouncedQuery} />}
          />
        )}
        <LoadingOverlay visible={isSearching || isAdding} />
      </View>
    </>
  );
}

/** Saves who was chosen and goes back to the care team. While that fails, the search stays. */
function useAddMember({ id: providerTypeId }: ProviderType) {
  const { goBack } = useNavigation();
  const { displayToast } = useToast();
  const { mutateAsync: save } = useSaveCareTeamMember();
  const { isSaving, saveAndGoOn } = usePageSave();

  function add(institution: InstitutionRecord) {
    const { id, number, practiceLocationId } = institution;
    void saveAndGoOn(
      async () => {
        logAnalyticsEvent('CareTeamSearch-Provider-Click', {
          institution_id: id,
          institution_number: number,
          provider_type_id: providerTypeId,
          practice_location_id: practiceLocationId,
        });
        const member = await save({ institution, providerTypeId, practiceLocationId });
        if (!member) displayToast(`${getInstitutionName(institution)} couldn't be added. Please try again.`);
        return member;
      },
      (member) => member && goBack(),
    );
  }

  return { isAdding: isSaving, add };
}

const styles = StyleSheet.create({
  // Behind the phone's own status bar, whose signs are light here.
  screen: { flex: 1, backgroundColor: COLORS.BLACK },
  title: { flexShrink: 1, marginHorizontal: 8 },
  results: { flex: 1 },
});
