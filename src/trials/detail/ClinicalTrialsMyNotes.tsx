import { useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { NoteItem } from '#/content/notes/NoteItem';
import { NOTE_TYPES, notesForItem, useNotes } from '#/content/notes/notes';
import { SingleIconFab } from '#/design/fab/SingleIconFab';
import { DefaultError } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { LegacyLargeTitle } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';

import { useTrialSection } from './sections';
import { TrialMissing } from './TrialMissing';

/** What people have written down about a trial. */
export function ClinicalTrialsMyNotes() {
  const { navigate } = useNavigation();
  const isFocused = useIsFocused();
  const { hideFAB } = useAppRoute().params;
  const { item } = useTrialSection();
  const { data, isError, refetch } = useNotes(NOTE_TYPES.CLINICAL_TRIAL);
  useFocusEffect(
    useCallback(() => {
      void refetch({ cancelRefetch: false });
    }, [refetch]),
  );

  if (!item) return <TrialMissing testID="ClinicalTrialsMyNotes" />;
  // What was loaded before stays on the screen.
  if (isError && data.length === 0) {
    return (
      <StandardPage testID="ClinicalTrialsMyNotes" standardBackBehavior disableScroll>
        <DefaultError retry={refetch} retryButtonTestID="ClinicalTrialsNotesRetryButton" />
      </StandardPage>
    );
  }

  const writeNote = () =>
    navigate('ClinicalTrialsEditNote', { noteType: NOTE_TYPES.CLINICAL_TRIAL, item, isAddingNewNote: true });

  return (
    <>
      <StandardPage testID="ClinicalTrialsMyNotes" standardBackBehavior disableTopPadding disableScroll>
        <FlatList
          data={notesForItem(data, item.id)}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item: note, index }) => (
            <NoteItem item={note} itemIndex={index} onPress={() => navigate('ClinicalTrialsEditNote', { note })} />
          )}
          ItemSeparatorComponent={Space}
          ListHeaderComponent={
            <LegacyLargeTitle role="heading" style={styles.title}>
              My Notes
            </LegacyLargeTitle>
          }
          contentContainerStyle={styles.list}
        />
      </StandardPage>
      <SingleIconFab fabShown={isFocused && !hideFAB} onPress={writeNote} />
    </>
  );
}

const Space = () => <View style={styles.space} />;

const styles = StyleSheet.create({
  title: { marginBottom: SPACING.SMALL },
  // The button covers nothing at the end.
  list: { paddingBottom: 96 },
  space: { height: SPACING.TINY },
});
