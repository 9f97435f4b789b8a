import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Animated, Image, SectionList, StyleSheet, TouchableOpacity, View } from 'react-native';

import { SingleIconFab } from '#/design/fab/SingleIconFab';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { animateNextLayout } from '#/design/motion';
import { StandardPage } from '#/design/page/StandardPage';
import { PageLine } from '#/design/PageLine';
import { SPACING } from '#/design/tokens/spacing';
import { BodyMedium, TitleLarge } from '#/design/typography';
import { useAnimatedRotationStyle } from '#/design/useAnimatedRotationStyle';
import { useAppRoute } from '#/navigation/useAppRoute';

import caret from '../../img/caret-right.png';
import { NoteItem } from '../notes/NoteItem';
import { NOTE_TYPES, useDeletedNotes, useNotes } from '../notes/notes';

/** The user's free notes, and those that were deleted since the app has started. */
export function SavedNotes() {
  const { hideFAB } = useAppRoute().params;
  const { goBack, navigate } = useNavigation();
  const isFocused = useIsFocused();
  const [openCategory, setOpenCategory] = useState<string>();
  const saved = useNotes(NOTE_TYPES.SAVED);
  const sections = [
    { title: 'Notes', category: 'notes', notes: saved.data, emptyText: saved.isSuccess ? 'No notes yet' : '' },
    {
      title: 'Recently Deleted',
      category: 'deletedNotes',
      notes: useDeletedNotes(NOTE_TYPES.SAVED).data ?? [],
      emptyText: 'No deleted notes',
    },
  ];

  function toggle(category: string) {
    animateNextLayout(500);
    setOpenCategory(category === openCategory ? undefined : category);
  }

  return (
    <>
      <StandardPage testID="SavedNotes" onBack={goBack} disableScroll>
        <SectionList
          sections={sections.map((section) => ({ ...section, data: section.category === openCategory ? section.notes : [] }))}
          keyExtractor={({ id }) => `note${id}`}
          renderSectionHeader={({ section: { title, category } }) => (
            <SavedNotesHeader title={title} isOpen={category === openCategory} onPress={() => toggle(category)} />
          )}
          renderItem={({ item: note, index, section: { category } }) => (
            <View style={styles.note}>
              <NoteItem item={note} itemIndex={index} onPress={() => navigate('EditNote', { note, category, savedPage: true })} />
            </View>
          )}
          renderSectionFooter={({ section: { category, notes, emptyText } }) =>
            category === openCategory && notes.length === 0 ? <BodyMedium style={styles.note}>{emptyText}</BodyMedium> : null
          }
          stickySectionHeadersEnabled={false}
          ListFooterComponent={saved.isError && saved.data.length === 0 ? <PageLoadErrorState retry={saved.refetch} /> : null}
          contentContainerStyle={styles.list}
        />
      </StandardPage>
      <SingleIconFab
        fabShown={isFocused && hideFAB !== true}
        onPress={() => navigate('EditNote', { noteType: NOTE_TYPES.SAVED, isAddingNewNote: true })}
      />
    </>
  );
}

function SavedNotesHeader({ title, isOpen, onPress }: { title: string; isOpen: boolean; onPress: () => void }) {
  return (
    <View accessibilityRole="header">
      <TouchableOpacity
        accessibilityRole="button"
        aria-expanded={isOpen}
        activeOpacity={1}
        onPress={onPress}
        testID={`SavedNotesHeader-${title}`}
      >
        <View style={styles.header}>
          <Animated.View style={useAnimatedRotationStyle(isOpen)}>
            <Image source={caret} />
          </Animated.View>
          <TitleLarge style={styles.title}>{title}</TitleLarge>
        </View>
        <PageLine />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: SPACING.TINY, paddingVertical: SPACING.SMALL },
  title: { flexShrink: 1, fontSize: 30, lineHeight: 38 },
  note: { marginTop: SPACING.SMALL },
  // The button covers nothing at the end.
  list: { paddingBottom: 96 },
});
