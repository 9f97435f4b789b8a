import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { CancelButton } from '#/design/buttons/CancelButton';
import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { SearchForm } from '#/design/forms/SearchForm';
import { TipsOutline } from '#/design/interstitial/TipsOutline';
import { animateNextLayout } from '#/design/motion';
import { FixedFooter } from '#/design/page/FixedFooter';
import { NEXT_BUTTON } from '#/design/page/nextButton';
import { BodyMedium } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';
import { useUserProfile, useUserUpdate } from '#/user/useUserProfile';

import { useGeolocation } from '../careTeam/useGeolocation';
import { MedicalRecordCommonHeader } from '../MedicalRecordCommonHeader';
import { MOST_INSTITUTIONS } from '../providers/customInstitution';
import { flattenResultsByPracticeLocation, getInstitutionName } from '../providers/institutions';
import { SearchMedicalInstitutionResultsList } from '../providers/SearchMedicalInstitutionResultsList';
import { SelectedMedicalInstitutionsList } from '../providers/SelectedMedicalInstitutionsList';
import { useSearchResults } from '../providers/useSearchResults';
import { useSelectedInstitutionsContext, type InstitutionRecord } from '../selectedInstitutions';
import { useRequestParams } from './requestParams';
import { getSignatureFields, getUserUpdateParams } from './signatureFields';
import { useCreateHellosignURL } from './useCreateHellosignURL';
import { useLeaveRequest } from './useLeaveRequest';

const LAYOUT_MS = 500;

/** Who has the records: up to three providers, found or entered by hand. */
export function MedicalInstitution() {
  const params = useRequestParams();
  const { isLongitudinalJourney } = params;
  const { selectedInstitutions, addInstitution, removeInstitution } = useSelectedInstitutionsContext();
  const [searchQuery, setSearchQuery] = useState('');
  const [hasSearched, setHasSearched] = useState(false);
  const search = useSearchResults(searchQuery, 'institution|individual', useGeolocation().data);
  const cancel = useLeaveRequest(params, () => navigationService.resetToHome());
  // The form names those who were chosen when it was asked for: the choice waits with it.
  const { isPreparing, goOn } = useNextPage();
  useAnalyticsViewEvent('MedicalRecords-InstitutionSearch-View', { isLongitudinalJourney });

  function changeQuery(text: string) {
    if (text && !hasSearched) {
      animateNextLayout(LAYOUT_MS);
      setHasSearched(true);
    }
    setSearchQuery(text);
  }

  function log(event: string, institution: InstitutionRecord) {
    logEvent(event, { institutionName: getInstitutionName(institution), isLongitudinalJourney });
  }

  function add(institution: InstitutionRecord) {
    if (isPreparing) return;
    Keyboard.dismiss();
    animateNextLayout(LAYOUT_MS);
    if (!addInstitution(institution)) log('user-selectMedicalInstitution', institution);
  }

  function remove(institution: InstitutionRecord) {
    if (isPreparing) return;
    animateNextLayout(LAYOUT_MS);
    if (removeInstitution(institution)) log('user-removeMedicalInstitution', institution);
  }

  // What was just chosen, here or on the page for custom providers, is shown in place of the search.
  const [shownSelection, setShownSelection] = useState(selectedInstitutions);
  if (shownSelection !== selectedInstitutions) {
    setShownSelection(selectedInstitutions);
    if (selectedInstitutions.length > 0) setSearchQuery('');
  }

  const tips = <Tips selected={selectedInstitutions.length} hasResults={search.results.length > 0} />;
  return (
    <FormStandardPageWrapper
      testID="Institution"
      standardBackBehavior
      disableScroll
      disableFooterPadding
      disableFooterKeyboardAvoiding
      navBarChildren={<CancelButton onPress={cancel} />}
      footerComponent={<InstitutionFooter isPreparing={isPreparing} goOn={goOn} />}
    >
      {hasSearched ? null : (
        <MedicalRecordCommonHeader
          headerTitle="Name of provider or facility"
          infoMessage="Enter the name of your oncology specialist or the name of the facility where you are receiving your treatment"
        />
      )}
      {selectedInstitutions.length < MOST_INSTITUTIONS ? (
        <SearchForm
          placeholder="Search"
          disabled={isPreparing}
          debouncableSearchQuery={searchQuery}
          setDebouncableSearchQuery={changeQuery}
          forceUpdateQuery={search.forceUpdateQuery}
        />
      ) : null}
      <View style={styles.area}>
        {search.isLoading ? (
          <LoadingOverlay visible />
        ) : searchQuery ? (
          <SearchMedicalInstitutionResultsList
            medicalInstitutions={flattenResultsByPracticeLocation(search.results)}
            selectedMedicalInstitutions={selectedInstitutions}
            onSelectSearchResult={add}
            searchQuery={search.debouncedQuery}
            searchResultsFetched={search.searchResultsFetched}
            onAddCustomInstitutionPress={() => openCustomInstitution(searchQuery)}
            addCustomInstititutionButtonEnabled={searchQuery !== ''}
            footer={tips}
          />
        ) : (
          <ScrollView tabIndex={0} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.selection}>
            <SelectedMedicalInstitutionsList
              selectedMedicalInstitutions={selectedInstitutions}
              onRemoveInstitution={remove}
            />
            {tips}
          </ScrollView>
        )}
        <LoadingOverlay visible={isPreparing} />
      </View>
    </FormStandardPageWrapper>
  );
}

function openCustomInstitution(submittedMedicalInstitution: string) {
  const params = { submittedMedicalInstitution, createNewInstitutionForMedicalRecordFlow: true };
  void navigationService.dispatchWithAction(CommonActions.navigate('EditMedicalInstitution', params));
}

function Tips({ selected, hasResults }: { selected: number; hasResults: boolean }) {
  if (selected >= MOST_INSTITUTIONS) {
    return (
      <Tip>
        You may enter up to three hospitals or private practices at a time. You can always add more later after you authorize
        these three locations.
      </Tip>
    );
  }
  if (hasResults) return null;
  if (selected > 0) {
    return (
      <Tip>
        You may add up to a total of three oncology specialists or facilities to ensure the retrieval of your complete oncology
        medical record.
      </Tip>
    );
  }
  return (
    <Tip>
      {'An oncology specialist includes any of the following: medical oncologist, radiation oncologist, or surgical oncologist.\n\n'}
      If you are unsure of the exact names, this information can be found on an appointment or business card.
    </Tip>
  );
}

function Tip({ children }: { children: React.ReactNode }) {
  return (
    <TipsOutline style={styles.tip}>
      <BodyMedium>{children}</BodyMedium>
    </TipsOutline>
  );
}

function InstitutionFooter({ isPreparing, goOn }: ReturnType<typeof useNextPage>) {
  const { selectedInstitutions } = useSelectedInstitutionsContext();
  const { isLongitudinalJourney } = useRequestParams();

  function press() {
    logAnalyticsEvent('MedicalRecords-InstitutionSearch-Click', {
      button_name: 'next',
      selected_institutions: selectedInstitutions.length,
      isLongitudinalJourney,
    });
    goOn();
  }

  return (
    <FixedFooter
      primaryButtonProps={{
        ...NEXT_BUTTON,
        testID: 'NextButton',
        disabled: selectedInstitutions.length === 0 || isPreparing,
        loading: isPreparing,
        onPress: press,
      }}
    />
  );
}

/** Once all is known, the form is prepared for signing; what is missing is asked for first. */
function useNextPage() {
  const { flow, basicInfo, address, isLongitudinalJourney, cancelAction } = useRequestParams();
  const { selectedInstitutions: institutions } = useSelectedInstitutionsContext();
  const { email, userRole } = useUserProfile();
  const { navigate } = useNavigation();
  const { mutate: updateUser } = useUserUpdate();
  const { isPending: isPreparing, mutate: prepareSignature } = useCreateHellosignURL((signatureWebViewUrl) => {
    const params = { signatureWebViewUrl, institutions, isLongitudinalJourney };
    return navigationService.dispatchWithAction(StackActions.push('PreHellosign', params));
  });

  function goOn() {
    if (flow === 'MyChart') return navigate('EpicAuth', { institutions });
    if (!basicInfo || !address) {
      return navigate('BasicInfo', { basicInfo, address, institutions, isLongitudinalJourney, cancelAction });
    }
    const request = { address, basicInfo, account: { email }, institutions };
    prepareSignature(getSignatureFields(request));
    // Somebody else's details don't belong into the profile of the person who cares for them.
    if (userRole === 'patient') updateUser(getUserUpdateParams(request));
  }

  return { isPreparing, goOn };
}

const styles = StyleSheet.create({
  area: { flex: 1, marginTop: 8 },
  selection: { paddingBottom: 24 },
  tip: { marginTop: 8 },
});
