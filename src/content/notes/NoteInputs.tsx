import { useNavigation } from '@react-navigation/native';
import { useFormikContext } from 'formik';
import { useRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { convertDateToMonthDateYearTimeFormat } from '#/base/dates';
import { PressableText } from '#/design/buttons/PressableText';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { FormikTextInput, type TextInputHandle } from '#/design/forms/FormikTextInput';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useFooterLayout } from '#/design/page/fixedFooterContext';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyMedium, TitleLarge } from '#/design/typography';
import { showAlert } from '#/platform/alerts';
import { useClincalTrialById } from '#/trials/useClincalTrialById';

import type { EditNoteRouteParams } from './editNoteRoute';
import { FormikDateTimePicker } from './FormikDateTimePicker';
import { NOTE_TYPES, type Note, type NoteType } from './notes';

export interface NoteForm {
  noteDate: Date | string;
  noteTitle: string;
  noteContent: string;
}

interface Props {
  type: NoteType;
  params: EditNoteRouteParams;
  /** What is typed now would be lost. */
  isSaving: boolean;
}

export function NoteInputs({ type, params, isSaving }: Props) {
  const { isAddingNewNote = false, timelineSection = false, savedPage = false, note } = params;
  const contentInput = useRef<TextInputHandle>(null);
  const hasHeading = type === NOTE_TYPES.ACCOUNT || type === NOTE_TYPES.SAVED;

  return (
    <>
      {hasHeading ? (
        <View accessible accessibilityRole="header">
          <TitleLarge>{isAddingNewNote || !note ? 'Add a journal entry' : 'Edit journal entry'}</TitleLarge>
        </View>
      ) : null}
      {timelineSection ? (
        <View pointerEvents={isSaving ? 'none' : 'auto'}>
          <FormikDateTimePicker formKey="noteDate" placeHolderText="Enter date" styleType="noteDate" testID="NoteDateInput" />
        </View>
      ) : (
        <NoteDate />
      )}
      <FormikTextInput
        formKey="noteTitle"
        placeholder="Enter a title"
        accessibilityLabel="Title"
        autoCapitalize="sentences"
        editable={!isSaving}
        nextInputRef={contentInput}
        testID="NoteTitleInput"
      />
      {savedPage && note?.resource_title ? <ResourceLink note={note} /> : null}
      <FormikTextInput
        formKey="noteContent"
        placeholder="Enter some notes"
        accessibilityLabel="Notes"
        autoCapitalize="sentences"
        editable={!isSaving}
        inputRef={contentInput}
        multiline
        focusableAreaEnabled
        viewContainerStyle={styles.content}
        style={styles.contentInput}
        testID="NoteContentInput"
      />
    </>
  );
}

/** The server dates all but journal entries. */
function NoteDate() {
  const { noteDate } = useFormikContext<NoteForm>().values;
  return (
    <View style={styles.date}>
      <MaterialCommunityIcon name="calendar-outline" size={20} color={COLORS.BLACK_60} />
      <BodyMedium>{convertDateToMonthDateYearTimeFormat(noteDate)}</BodyMedium>
    </View>
  );
}

/** Leads to the treatment or the trial that a note belongs to. */
function ResourceLink({ note: { type, resource_id, resource_title } }: { note: Note }) {
  const { navigate } = useNavigation();
  if (type === 'CLINICAL_TRIAL') return <TrialLink id={resource_id} title={resource_title} />;
  const isTreatment = type === 'TREATMENTS';
  return (
    <PressableText disabled={!isTreatment} onPress={() => navigate('Treatment', { item: { id: resource_id } })}>
      {resource_title}
    </PressableText>
  );
}

/** The trial's page needs the whole trial: until it is loaded, the link leads nowhere. */
function TrialLink({ id, title }: { id?: number | null; title?: string | null }) {
  const { navigate } = useNavigation();
  const item = useClincalTrialById(id);
  return (
    <PressableText disabled={!item} onPress={() => navigate('ClinicalTrialsDetails', { item })}>
      {title}
    </PressableText>
  );
}

/** The page's footer. Without `onDelete` the note can't be deleted. */
export function NoteActions({ isSaving, onDelete }: { isSaving: boolean; onDelete?: () => void }) {
  const { isValid, submitForm } = useFormikContext<NoteForm>();
  return (
    <View style={styles.actions} onLayout={useFooterLayout()}>
      {onDelete ? (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel="Delete note"
          disabled={isSaving}
          hitSlop={12}
          testID="NoteDeleteButton"
          onPress={() => confirmDeletion(onDelete)}
        >
          <MaterialCommunityIcon name="trash-can-outline" size={22} color={COLORS.BLACK_60} />
        </TouchableOpacity>
      ) : null}
      <PrimaryButton
        minWidth={0}
        disabled={!isValid || isSaving}
        loading={isSaving}
        onPress={() => void submitForm()}
        testID="NoteSubmitButton"
      >
        Submit
      </PrimaryButton>
    </View>
  );
}

function confirmDeletion(onConfirm: () => void): void {
  showAlert({
    title: 'Delete Note',
    message: 'Are you sure you want to delete this note?',
    buttons: [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Yes', onPress: onConfirm },
    ],
  });
}

const styles = StyleSheet.create({
  date: { flexDirection: 'row', alignItems: 'center', gap: SPACING.TINY, marginVertical: SPACING.TINY },
  content: { flexGrow: 1 },
  contentInput: { flexGrow: 1, minHeight: 150, textAlignVertical: 'top' },
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: SPACING.SMALL,
    paddingVertical: SPACING.TINY,
  },
});
