import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, type ListRenderItem } from 'react-native';

import { ErrorView } from '#/content/home/sectionFrame';
import { NoteItem } from '#/content/notes/NoteItem';
import { useNotes, type Note } from '#/content/notes/notes';
import { SingleFab } from '#/design/fab/SingleFab';
import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { reportScrolled } from '#/design/page/reportScrolled';
import { StandardPage } from '#/design/page/StandardPage';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { SPACING } from '#/design/tokens/spacing';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useAppRoute } from '#/navigation/useAppRoute';

import { EmptyJournal } from './EmptyJournal';

const ENTRY = { noteType: 'ACCOUNT', timelineSection: true } as const;

/** What people write down for themselves: the third tab of the tracker. */
export function Journal() {
  const { hideFAB } = useAppRoute().params;
  const { navigate } = useNavigation();
  const [hasScrolled, setHasScrolled] = useState(false);
  return (
    <StandardPage testID="Journal" disableScroll disableTopPadding disableHorizontalPadding hasJourneyTracker>
      <Entries setHasScrolled={setHasScrolled} />
      <SingleFab
        label="Journal"
        hasScrolled={hasScrolled}
        hideFAB={hideFAB === true}
        onPress={() => navigate('ProfileEditNote', { ...ENTRY, isAddingNewNote: true })}
      />
    </StandardPage>
  );
}

function Entries({ setHasScrolled }: { setHasScrolled: (hasScrolled: boolean) => void }) {
  const { data: notes, isPending, isError, refetch } = useNotes('ACCOUNT');
  const { navigate } = useNavigation();
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });

  const renderItem: ListRenderItem<Note> = ({ item, index }) => (
    <NoteItem
      item={item}
      itemIndex={index}
      verticalBar
      onPress={() => navigate('ProfileEditNote', { ...ENTRY, note: item, isAddingNewNote: false })}
    />
  );

  // People who have written for years would take an empty journal for a lost one.
  const nothing = isPending ? <LegacyLoading /> : isError ? <ErrorView retry={refetch} /> : <EmptyJournal />;
  return (
    <FlatList
      testID="JournalList"
      data={notes}
      renderItem={renderItem}
      keyExtractor={({ id }) => String(id)}
      initialNumToRender={8}
      windowSize={7}
      onScroll={onScroll}
      scrollEventThrottle={16}
      {...reportScrolled(setHasScrolled)}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <JourneyTrackerForNonProfile routeName="Journal" containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE} />
      }
      ListEmptyComponent={nothing}
    />
  );
}

const styles = StyleSheet.create({
  list: {
    paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING,
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    paddingBottom: 2 * SPACING.STANDARD_PAGE_BOTTOM_PADDING_WITH_FAB,
  },
});
