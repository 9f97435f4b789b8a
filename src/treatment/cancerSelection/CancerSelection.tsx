import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge, BodyMedium, Heading, Label, TitleMedium } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';

import { useDiseases } from '../diseases/useDiseases';
import { TimelineUpdateCancelButton } from '../timeline/timelineUpdate';
import { CancerSelectionButton } from './CancerSelectionButton';
import { CancerSelectionFooter } from './CancerSelectionFooter';
import { useCancerSelection, type CancerSelectionMode, type CancerSelectionOptions } from './useCancerSelection';

const WORDINGS = {
  diagnosed: {
    title: 'Which cancer have you been diagnosed with?',
    description: 'If you have more than one cancer, choose the one you want to learn more about.',
  },
  waiting: {
    title: 'Which cancer are you waiting to find out about?',
    description: "If you're being tested for more than one cancer, choose the one you want to focus on.",
  },
};

/** Offers the most common cancer types, and the way to the search. */
export function CancerSelection() {
  const { params } = useAppRoute<CancerSelectionMode>();
  const isOnboarding = Boolean(params.isOnboarding);
  const options: CancerSelectionOptions = {
    isOnboarding,
    isTimelineUpdate: Boolean(params.isTimelineUpdate),
    isModalPresentation: Boolean(params.isModalPresentation),
    editMode: !isOnboarding,
    currentScreen: 'Promoted',
  };
  const modeData = { onboarding: isOnboarding, timeline_update: options.isTimelineUpdate };
  const { goBack } = useNavigation();
  const { setSelectedDisease, handlePressDiseaseSelectionButton, ...selection } = useCancerSelection(options);
  const promotedDiseases = useDiseases().filter(({ isPromoted }) => isPromoted);
  useAnalyticsViewEvent('CancerSelection-Promoted-View', modeData);

  const logClick = (button_name: string) =>
    logAnalyticsEvent('CancerSelection-Promoted-Click', { button_name, ...modeData });

  function leave() {
    logClick('Back');
    setSelectedDisease(null);
    goBack();
  }

  function cancelUpdate() {
    logAnalyticsEvent('Click', {
      feature_name: 'CancerSelection',
      component_name: 'Promoted',
      button_name: 'Cancel',
      timeline_update: true,
    });
    setSelectedDisease(null);
  }

  function openSearch() {
    logClick('Search Bar');
    const { currentScreen: _, ...mode } = options;
    const routeName = mode.isModalPresentation ? 'CancerSearchModal' : 'CancerSearch';
    void navigationService.navigateWithAction({ routeName, params: { ...mode } });
  }

  return (
    <StandardPage
      testID="CancerSelection"
      onBack={leave}
      isModalPresentation={options.isModalPresentation}
      navBarChildren={options.isTimelineUpdate && <TimelineUpdateCancelButton onPress={cancelUpdate} />}
      footerComponent={<CancerSelectionFooter {...options} />}
    >
      {isOnboarding ? <OnboardingTitle /> : <EditTitle />}
      <SearchBar text={isOnboarding ? 'Search by cancer name' : 'Search cancer types'} onPress={openSearch} />
      {isOnboarding ? (
        <BodyLarge emphasis="medium" testID="CancerSelectionSubheader">
          Common Cancers:
        </BodyLarge>
      ) : (
        <Label size="medium" emphasis="high">
          Frequently selected
        </Label>
      )}
      {promotedDiseases.map((disease) => (
        <CancerSelectionButton
          key={disease.slug}
          disease={disease}
          isDiseasePending={selection.isDiseasePending}
          isDiseaseSelected={selection.isDiseaseSelected}
          editMode={options.editMode}
          disabled={selection.isLoading}
          onPress={handlePressDiseaseSelectionButton}
        />
      ))}
    </StandardPage>
  );
}

function OnboardingTitle() {
  const { title, description } = useWording();
  return (
    <>
      <TitleMedium testID="CancerSelectionTitle">{title}</TitleMedium>
      <BodyMedium emphasis="medium" testID="CancerSelectionDescription" style={styles.description}>
        {description}
      </BodyMedium>
    </>
  );
}

function EditTitle() {
  return (
    <Heading size="small" emphasis="high">
      {useWording().title}
    </Heading>
  );
}

/** Someone who waits for a diagnosis has none yet. */
function useWording() {
  const isWaiting = new PreRegistrationMmkvCache().getPatientStatus() === 'waiting-for-diagnosis';
  return WORDINGS[isWaiting ? 'waiting' : 'diagnosed'];
}

/** Looks like a search field; the field itself is on the search page. */
function SearchBar({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Pressable testID="CancerSelectionSearchBar" accessibilityRole="search" onPress={onPress} style={styles.searchBar}>
      <MaterialCommunityIcon name="magnify" size={24} color={COLORS.BLACK_60} />
      <BodyLarge emphasis="medium" style={styles.searchText}>
        {text}
      </BodyLarge>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  description: { marginTop: 8 },
  searchBar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: 24,
    padding: 14,
    borderWidth: 1,
    borderColor: COLORS.BLACK_60,
    borderRadius: 4,
  },
  searchText: { flexShrink: 1, marginLeft: 12 },
});
