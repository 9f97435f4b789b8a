import { useNavigation } from '@react-navigation/native';
import { Formik } from 'formik';
import { Keyboard, StyleSheet } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { refetchQueries } from '#/base/queries/queryClient';
import { useOnce } from '#/base/watched';
import { confirmDiscardChanges } from '#/design/dialogs';
import { useAppLoading } from '#/design/feedback/appLoading';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { noteSchema } from '#/design/forms/validationSchemas';
import { useToast } from '#/design/toast/toastContext';
import { useCreatePageVisitEvent } from '#/navigation/actions/actionableEvents';
import { useAppRoute } from '#/navigation/useAppRoute';

import { editNoteParams, type EditNoteRouteParams } from './editNoteRoute';
import { NoteActions, NoteInputs, type NoteForm } from './NoteInputs';
import { NOTE_TYPES, useCreateNote, useDeleteNote, useUpdateNote, type NoteFields, type NoteType } from './notes';

/** Writes, changes and deletes notes of every type. Whoever opens it says which, and what the note belongs to. */
export function EditNote() {
  const params = editNoteParams(useAppRoute().params) ?? {};
  const { note } = params;
  const type = note?.type ?? params.noteType ?? NOTE_TYPES.SAVED;
  const navigation = useNavigation();
  const { appLoading } = useAppLoading();
  const { create, update, remove } = useNoteChanges(type);
  useCreatePageVisitEvent('journal', 'editNote', []);

  const initialValues = useOnce<NoteForm>(() => ({
    noteDate: note?.note_date ?? new Date(),
    noteTitle: note?.title ?? '',
    noteContent: note?.content ?? '',
  }));

  async function submit(form: NoteForm) {
    Keyboard.dismiss();
    const fields = fieldsOf(form, type, params);
    if (note) update.mutate({ note: { ...fields, id: note.id } });
    else create.mutate({ note: fields });
  }

  function leave(hasChanges: boolean) {
    // What is being saved leads back by itself.
    if (!appLoading) confirmDiscardChanges(hasChanges, { navigation });
  }

  const isDeletable = note && !params.isAddingNewNote && params.category !== 'deletedNotes';
  return (
    <Formik<NoteForm> initialValues={initialValues} validationSchema={noteSchema} validateOnMount onSubmit={submit}>
      {({ dirty }) => (
        <FormStandardPageWrapper
          testID="EditNote"
          backIcon="close"
          onBack={() => leave(dirty)}
          isModalPresentation={type === NOTE_TYPES.TREATMENTS}
          contentContainerStyle={styles.page}
          footerComponent={<NoteActions onDelete={isDeletable ? () => remove.mutate({ note }) : undefined} />}
        >
          <NoteInputs type={type} params={params} />
        </FormStandardPageWrapper>
      )}
    </Formik>
  );
}

/** How events name each type of note. */
const EVENT_NAMES: Record<NoteType, string> = {
  ACCOUNT: 'TimelineNote',
  CLINICAL_TRIAL: 'ClinicalTrialsNote',
  TREATMENTS: 'TreatmentNote',
  SAVED: 'SavedNote',
};

/** Each change brings the lists up to date and leaves the editor. */
function useNoteChanges(type: NoteType) {
  const { goBack } = useNavigation();
  const { displayToast } = useToast();

  const finish = (outcome: string, event?: 'add' | 'edit') => () => {
    refetchQueries(['notes']).catch(trackError);
    if (event) logEvent(`user-${event}${EVENT_NAMES[type]}`);
    if (type === NOTE_TYPES.ACCOUNT) displayToast(`Your journal entry was ${outcome} in the Tracker`);
    goBack();
  };

  return {
    create: useCreateNote(finish('saved', 'add')),
    update: useUpdateNote(finish('updated', 'edit')),
    remove: useDeleteNote(finish('deleted')),
  };
}

function fieldsOf({ noteDate, noteTitle, noteContent }: NoteForm, type: NoteType, params: EditNoteRouteParams): NoteFields {
  const { note, item, openedMainLevelTreatment, timelineSection } = params;
  const resourceId = type === NOTE_TYPES.TREATMENTS ? openedMainLevelTreatment?.id : (note?.resource_id ?? item?.id);
  return {
    type,
    title: noteTitle,
    content: noteContent,
    note_date: timelineSection ? new Date(noteDate).toISOString() : undefined,
    resource_id: resourceId ?? null,
    resource_title: note?.resource_title ?? null,
  };
}

const styles = StyleSheet.create({ page: { flexGrow: 1 } });
