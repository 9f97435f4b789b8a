import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Animated, Image, StyleSheet, TouchableOpacity, View } from 'react-native';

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
import { NOTE_TYPES, useDeletedNotes, useNotes, type Note } from '../notes/notes';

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
      <StandardPage testID="SavedNotes" onBack={goBack}>
        {sections.map(({ title, category, ...content }) => (
          <View key={category}>
            <SavedNotesHeader title={title} isOpen={category === openCategory} onPress={() => toggle(category)} />
            {category === openCategory ? <SavedNotesContent {...content} category={category} /> : null}
          </View>
        ))}
        {saved.isError && saved.data.length === 0 ? <PageLoadErrorState retry={saved.refetch} /> : null}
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
  );
}

function SavedNotesContent({ notes, category, emptyText }: { notes: Note[]; category: string; emptyText: string }) {
  const { navigate } = useNavigation();
  return (
    <View style={styles.notes}>
      {notes.length === 0 && emptyText ? <BodyMedium>{emptyText}</BodyMedium> : null}
      {notes.map((note, index) => (
        <NoteItem
          key={`note${note.id}`}
          item={note}
          itemIndex={index}
          onPress={() => navigate('EditNote', { note, category, savedPage: true })}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: SPACING.TINY, paddingVertical: SPACING.SMALL },
  title: { flexShrink: 1, fontSize: 30, lineHeight: 38 },
  notes: { gap: SPACING.SMALL, marginVertical: SPACING.SMALL },
});
