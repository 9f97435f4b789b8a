/*
 * Draws the screen of clinical trials as one FlatList whose lines are the page's own controls, an
 * optional sponsored unit and the trials. TrialList turns the search, the campaign and the load
 * state into an array of keyed lines, and the list merely prints each line's content.
 * useLoadingMore watches which lines are in sight and calls the search's loadMore, so paging
 * depends on the number of lines, not only of trials. Order and filters belong to the parent: the
 * controls hand new values up through setSortKey and setFilters, and a new search result comes
 * back down as a prop.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { FlatList, StyleSheet, View, type ViewToken } from 'react-native';

import { type useClinicalTrialsCampaigns } from '#/content/ads/campaigns';
import { createWatched, useOnce } from '#/base/watched';
import { BaseInterfaceComponent } from '#/content/elements/BaseInterfaceComponent';
import type { InterfaceElement } from '#/content/elements/interfaceElement';
import { DefaultComponentSkeletonState } from '#/content/home/sectionFrame';
import { LoadingView } from '#/content/pages/LoadingView';
import { ButtonLink } from '#/design/buttons/ButtonLink';
import { StandardPage } from '#/design/page/StandardPage';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodySmall } from '#/design/typography';
import { InternalTools } from '#/internal/internalTools';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useConnectivity } from '#/platform/connectivity';
import { MedicalRecordCallToAction } from '#/records/MedicalRecordCallToAction';

import type { ClinicalTrial } from '../clinicalTrial';
import { ClinicalTrialResultRow } from '../ClinicalTrialResultRow';
import type { ClinicalTrialFilterKey, ClinicalTrialSortKey } from '../trialSearch';
import { trialIdOf } from '../visibilityEdits';
import { ClinicalTrialFilterModal, type FilterPaneHandle } from './ClinicalTrialFilterModal';
import { EmptyTrials } from './EmptyTrials';
import { SortTabSwitcher } from './SortTabSwitcher';
import type { useFilteredClinicalTrials } from './useFilteredClinicalTrials';

/**
 * Lets the parent bring the list back to its top without holding the FlatList itself.
 */
export interface TrialListHandle {
  scrollToTop: () => void;
}

interface Props {
  search: ReturnType<typeof useFilteredClinicalTrials>;
  campaign: ReturnType<typeof useClinicalTrialsCampaigns>;
  sortKey: ClinicalTrialSortKey;
  setSortKey: (sortKey: ClinicalTrialSortKey) => void;
  filters: ClinicalTrialFilterKey[];
  setFilters: (filters: ClinicalTrialFilterKey[]) => void;
  ref?: Ref<TrialListHandle>;
}

/** One line of the list: the page's own parts scroll with the trials. */
interface Line {
  /**
   * Must be unique within the list and steady between renders, since keyExtractor hands it to
   * React as the identity of the line.
   */
  key: string;
  content: ReactNode;
}

/** This far down, more trials are asked for. */
const NEAR_THE_END = 0.75;

/** Less than a screenful. */
const FEW_LINES = 3;

export function TrialList({ search, campaign, sortKey, setSortKey, filters, setFilters, ref }: Props) {
  const { data: trials, totalResults, isLoadingOrRefetching, hasFailed } = search;
  // Compared with false on purpose: a connection state that isn't known yet doesn't count as
  // offline.
  const isOffline = useConnectivity().isConnected === false;
  const listRef = useRef<FlatList<Line>>(null);
  // The list is looked up when scrollToTop is called, so a call before it is mounted does nothing.
  useImperativeHandle(ref, () => ({ scrollToTop: () => listRef.current?.scrollToOffset({ offset: 0, animated: true }) }));

  const isLoading = isLoadingOrRefetching || campaign.isLoading;
  const isStuck = hasFailed || isOffline;
  // With no trials, the empty state waits until both search and campaign have stopped fetching,
  // unless the search has failed or the device is offline. Being stuck wins over loading, so the
  // retry stays on the page while another attempt runs.
  const isEmpty = trials.length === 0 && (isStuck || !(isLoadingOrRefetching || campaign.isFetching));
  const retry = () => void search.refetch();
  // The first two places are fixed. The sticky index below counts on the links being first, and
  // the splice for the empty state counts on exactly two lines standing before the items.
  const lines: Line[] = [
    { key: 'links', content: <Links filters={filters} setFilters={setFilters} /> },
    {
      key: 'header',
      content: (
        <Header sortKey={sortKey} setSortKey={setSortKey}>
          {isLoading ? 'loading results' : `${totalResults} results`}
        </Header>
      ),
    },
    ...drawItems(trials, campaign.data?.data || undefined, campaign.isFetching),
  ];
  if (isEmpty) {
    // isStuck goes in as hasFailed, so being offline is presented in the same way as a failed
    // search. With a sponsored unit the order becomes links, header, empty, unit.
    const content = <EmptyTrials sortKey={sortKey} filters={filters} hasFailed={isStuck} retry={retry} />;
    // What people wait for comes before what somebody pays for.
    lines.splice(2, 0, { key: 'empty', content });
  }

  // Has to come after the splice, so that the count matches the indexes that the list reports:
  // links, header, sponsored unit and empty state all count as lines.
  const followScroll = useLoadingMore(lines.length, search);
  // React Native counts ListHeaderComponent as child 0 when it resolves sticky indexes, so index 1
  // is the links line; without the tracker it would have to be 0. The floating loading view is
  // left out when the empty state is shown, even if a retry is running.
  return (
    <StandardPage testID="ClinicalTrialsScreen" disableScroll disableTopPadding disableHorizontalPadding hasJourneyTracker>
      <FlatList
        ref={listRef}
        testID="ClinicalTrialsList"
        data={lines}
        keyExtractor={({ key }) => key}
        renderItem={drawLine}
        ListHeaderComponent={Tracker}
        // After the tracker.
        stickyHeaderIndices={[1]}
        initialNumToRender={8}
        maxToRenderPerBatch={8}
        windowSize={9}
        scrollEventThrottle={16}
        {...followScroll}
        contentContainerStyle={styles.list}
      />
      {isLoading && !isEmpty ? <LoadingView style={styles.loading} /> : null}
    </StandardPage>
  );
}

/**
 * Stands outside the component so that renderItem stays the same function from one render to the
 * next.
 */
const drawLine = ({ item }: { item: Line }) => <>{item.content}</>;

/**
 * Also kept at module level: a component created inside TrialList would be a new type on each
 * render, and React would mount the tracker again each time.
 */
function Tracker() {
  return (
    <View style={styles.tracker}>
      <JourneyTrackerForNonProfile routeName="ClinicalTrials" containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE} />
    </View>
  );
}

/** What staff read of the search stands under the orders. */
function Header({ sortKey, setSortKey, children }: Pick<Props, 'sortKey' | 'setSortKey'> & { children: string }) {
  // Unlike the links, this line scrolls away with the trials, and the order tabs go with it.
  return (
    <>
      <MedicalRecordCallToAction
        includeHorizontalMargin
        ctaKey="clinicalTrialMedicalRecords"
        message="Connect your medical records to get more accurate trial matches"
        backgroundColor="#D1DEED"
      />
      <View style={styles.padded}>
        <SortTabSwitcher sortTab={sortKey} setSortOption={setSortKey} />
        <InternalTools>
          <BodySmall>{children}</BodySmall>
        </InternalTools>
      </View>
    </>
  );
}

/** Stays at the top while the list scrolls. */
function Links({ filters, setFilters }: Pick<Props, 'filters' | 'setFilters'>) {
  const { navigate } = useNavigation();
  const paneRef = useRef<FilterPaneHandle>(null);
  const isFocused = useIsFocused();
  // A push or a link may lead away while the pane is open: it would lie over the other page.
  useEffect(() => {
    if (!isFocused) paneRef.current?.closeFilterPane();
  }, [isFocused]);

  function openIntroduction() {
    // Choices that were made in the pane but not applied are reset before leaving. The navigation
    // then takes the focus away, which makes the effect above close the pane.
    paneRef.current?.resetPendingFilters();
    navigate('ClinicalTrialsIntro');
  }

  return (
    <View style={styles.links}>
      <ClinicalTrialFilterModal ref={paneRef} filters={filters} filterTrials={setFilters} />
      <ButtonLink title="Intro" accessibilityRole="button" onPress={openIntroduction} testID="ClinicalTrialsIntroLink" />
    </View>
  );
}

/** The sponsored element, if there is one, and the trials. Until that is known, the first place is kept free. */
function drawItems(trials: ClinicalTrial[], sponsored: InterfaceElement | undefined, isCampaignLoading: boolean): Line[] {
  // With trials A and B and a campaign still fetching without data, the result is a skeleton under
  // A's key, then B: still two lines. Once a sponsored element is there, it goes in front and A is
  // drawn again, three lines in all. If there are neither trials nor an element, no skeleton is
  // drawn.
  const lines = drawTrials(trials);
  if (sponsored) {
    const unit = <BaseInterfaceComponent element={sponsored} isFirst isLast={lines.length === 0} />;
    lines.unshift({ key: `clinicalTrialsCampaignUnit${sponsored.type}0`, content: <View style={styles.padded}>{unit}</View> });
  }
  // Only the content is swapped, the key stays. This also holds while a known campaign is fetched
  // again: the skeleton then covers the sponsored unit and not a trial.
  const [first, ...others] = lines;
  return first && isCampaignLoading ? [{ ...first, content: <CampaignSkeleton /> }, ...others] : lines;
}

/** Each trial keeps its line when one before it goes. */
function drawTrials(trials: ClinicalTrial[]): Line[] {
  // How often each name has come up so far in this pass. Three entries with the same id get the
  // keys name, name-1 and name-2, since React needs siblings to have different keys.
  const counts = new Map<string, number>();
  return trials.map((item) => {
    // The title stands in where there is no id, so two trials without ids but with equal titles
    // are told apart by the count as well. The position is left out, because it would change
    // whenever an earlier trial is hidden.
    const name = `clinicalTrialItem${trialIdOf(item) ?? item.title}`;
    // The server lists a trial twice when its matches change between two pages.
    const count = counts.get(name) ?? 0;
    counts.set(name, count + 1);
    return {
      key: count ? `${name}-${count}` : name,
      content: (
        <View style={styles.padded}>
          <ClinicalTrialResultRow item={item} />
        </View>
      ),
    };
  });
}

function CampaignSkeleton() {
  return (
    <View style={styles.padded}>
      <DefaultComponentSkeletonState isInCluster isFirst testID="ClinicalTrialsCampaignsSkeletonView" />
    </View>
  );
}

/**
 * Asks for more as scrolling comes near the end, and when hiding trials has left hardly any below. Goes by lines: the list
 * doesn't know the height of those that it hasn't drawn yet.
 */
function useLoadingMore(lineCount: number, { loadMore, isLoadingOrRefetching }: Props['search']) {
  // The tracker's scroll handler is passed on with the viewability props, so the caller has to
  // spread the whole result onto its list.
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });
  // A list keeps the first callback that it is given.
  const lowest = useOnce(() => createWatched(0));
  // Keeps the highest index in sight. The 0 in Math.max covers an empty report, which would
  // otherwise give -Infinity.
  const onViewableItemsChanged = useOnce(() => ({ viewableItems }: { viewableItems: ViewToken[] }) => {
    lowest.set(Math.max(0, ...viewableItems.map(({ index }) => index ?? 0)));
  });

  // An effect event, so the lasting subscription still sees the latest lineCount and loadMore.
  // With 22 lines the mark is 16.5: index 15 gives 16 and is too early, index 16 gives 17 and
  // asks. Repeated calls are harmless, as loadMore returns at once while a fetch is running or
  // when there is no next page.
  const follow = useEffectEvent(() => {
    if (lowest.get() + 1 >= NEAR_THE_END * lineCount) void loadMore();
  });
  // No scroll event comes when the list is too short to scroll, so this one is run by changes of
  // the data. With 12 lines and index 9 in sight, 12 - 9 = 3 asks for more; with index 8 it
  // doesn't. If a page adds only hidden trials, the end of its loading runs the check again.
  const fillUp = useEffectEvent(() => {
    if (!isLoadingOrRefetching && lineCount - lowest.get() <= FEW_LINES) void loadMore();
  });
  useEffect(() => lowest.subscribe(() => follow()), [lowest]);
  useEffect(() => fillUp(), [isLoadingOrRefetching, lineCount]);

  return { onScroll, onViewableItemsChanged, viewabilityConfig: IN_SIGHT };
}

/**
 * One percent of a line in sight is enough. It is a constant because a FlatList refuses a
 * viewabilityConfig that changes after mounting.
 */
const IN_SIGHT = { itemVisiblePercentThreshold: 1 };

/**
 * The links need an opaque background, since other lines pass beneath them while they stick. The
 * loading view lets touches through to the trials that it floats over.
 */
const styles = StyleSheet.create({
  list: { paddingBottom: SPACING.STANDARD_PAGE_BOTTOM_PADDING },
  padded: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  tracker: {
    paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING,
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
  },
  links: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: SPACING.BASE,
    paddingVertical: SPACING.SMALL,
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    backgroundColor: COLORS.WHITE,
  },
  loading: { position: 'absolute', bottom: SPACING.BASE, alignSelf: 'center', pointerEvents: 'none' },
});
