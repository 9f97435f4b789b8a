import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { CancelButton } from '#/design/buttons/CancelButton';
import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { SearchForm } from '#/design/forms/SearchForm';
import { animateNextLayout } from '#/design/motion';
import { FixedFooter } from '#/design/page/FixedFooter';
import { NEXT_BUTTON } from '#/design/page/nextButton';
import { ProgressBar } from '#/design/ProgressBar';

import { AddressCommonHeader } from './AddressCommonHeader';
import type { AddressRouteParams } from './addressRouteParams';
import { AUTOFILL } from './autofill';
import { autocompleteItemToAddressRouteParams, type PlaceResult } from './places';
import { SearchAddressResultsList } from './SearchAddressResultsList';
import { usePlacesAutocomplete } from './usePlacesAutocomplete';

interface Props {
  viewEventName: string;
  clickEventName: string;
  eventData?: EventData;
  /** Without an address, the person enters one by hand. */
  navigateToNextScreen: (address?: AddressRouteParams) => void;
  skipAndNavigateToNextScreen?: () => void;
  onCancel?: () => void;
  /** 0 to 1. */
  progressBarPercentage?: number;
  title?: string;
  subtitle?: string;
  testID?: string;
}

const FOOTER_DELAY_MS = 200;
const LAYOUT_MS = 500;

/** Finds a postal address while it is typed. */
export function AddressSearch({
  title = 'Home address',
  subtitle = 'Please enter your mailing address. Currently available in the US and Canada only.',
  ...props
}: Props) {
  const { clickEventName, eventData, progressBarPercentage, onCancel } = props;
  const [searchQuery, setSearchQuery] = useState('');
  const search = usePlacesAutocomplete({ searchQuery });
  useAnalyticsViewEvent(props.viewEventName, eventData);

  function choose(result: PlaceResult) {
    logAnalyticsEvent(clickEventName, { button_name: 'item', ...eventData });
    props.navigateToNextScreen(autocompleteItemToAddressRouteParams(result));
  }

  function enterByHand() {
    logAnalyticsEvent(clickEventName, { button_name: 'empty', ...eventData });
    props.navigateToNextScreen();
  }

  return (
    <FormStandardPageWrapper
      testID={props.testID}
      standardBackBehavior
      progressBar={
        progressBarPercentage === undefined ? null : <ProgressBar type="determinate" progress={progressBarPercentage} />
      }
      contentContainerStyle={styles.page}
      navBarChildren={onCancel && <CancelButton onPress={onCancel} />}
      footerComponent={
        <SearchFooter search={search} onSkip={props.skipAndNavigateToNextScreen} onEnterByHand={enterByHand} />
      }
    >
      <AddressCommonHeader headerTitle={title} infoMessage={subtitle} />
      <SearchForm
        label="Street Address"
        placeholder="Start typing address"
        autoComplete={AUTOFILL.address}
        textContentType="fullStreetAddress"
        autoFocusOnBlank
        debouncableSearchQuery={searchQuery}
        setDebouncableSearchQuery={setSearchQuery}
        forceUpdateQuery={search.forceUpdateQuery}
      />
      <View style={styles.results}>
        <SearchAddressResultsList
          results={search.results}
          onSelectSearchResult={choose}
          searchQuery={search.debouncedQuery}
          searchResultsFetched={search.searchResultsFetched}
        />
        <LoadingOverlay visible={search.isLoading && searchQuery !== ''} />
      </View>
    </FormStandardPageWrapper>
  );
}

interface FooterProps {
  search: ReturnType<typeof usePlacesAutocomplete>;
  onSkip?: () => void;
  onEnterByHand: () => void;
}

/** Offers to go on by hand once a search has found nothing, and follows a little later, so that it doesn't flicker. */
function SearchFooter({ search, onSkip, onEnterByHand }: FooterProps) {
  const { results, isLoading, debouncedQuery } = search;
  const [hasFoundNothing, setHasFoundNothing] = useState(false);
  const findsNothing = debouncedQuery !== '' && results.length === 0;
  if (!isLoading && findsNothing !== hasFoundNothing) setHasFoundNothing(findsNothing);

  const [offersManualEntry, setOffersManualEntry] = useState(false);
  useEffect(() => {
    if (offersManualEntry === hasFoundNothing) return undefined;
    const timer = setTimeout(() => {
      animateNextLayout(LAYOUT_MS);
      setOffersManualEntry(hasFoundNothing);
    }, FOOTER_DELAY_MS);
    return () => clearTimeout(timer);
  }, [offersManualEntry, hasFoundNothing]);

  if (offersManualEntry) {
    return (
      <FixedFooter
        primaryButtonProps={{
          buttonText: 'Add custom address',
          testID: 'AddCustomAddressButton',
          disabled: !hasFoundNothing || isLoading,
          onPress: onEnterByHand,
        }}
      />
    );
  }
  if (!onSkip) return null;
  return (
    <FixedFooter
      primaryButtonProps={{
        ...NEXT_BUTTON,
        testID: 'SkipNextButton',
        onPress: onSkip,
      }}
    />
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  // High enough for the sign of waiting before there are results.
  results: { flexGrow: 1, minHeight: 120 },
});
