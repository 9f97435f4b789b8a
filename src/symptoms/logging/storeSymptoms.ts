import { format } from 'date-fns';

import { logEvent } from '#/analytics/events';
import type { SentEntries } from '#/base/api/useSendOnce';
import { getQueryData } from '#/base/queries/queryClient';

import { readLog, type LoggedSymptoms, type SymptomOccurrence } from '../loggedSymptoms';
import { deleteImageFiles, saveImageFiles } from '../photos/uploadForm';
import { userSymptomsService, type SymptomSelection } from '../userSymptomsService';
import { deleteOccurrence } from '../viewer/occurrenceRequests';

export interface SymptomEntry {
  userId: number;
  selections: SymptomSelection[];
  time: Date;
}

/** An entry of several symptoms is known by one of them. */
type StoredEntry = SymptomOccurrence & { id: number | string };

/** How the entry of one form is stored, with its photos, and found again: only the log tells whether it is there. */
export function newEntry(): SentEntries<SymptomEntry, StoredEntry> {
  // What was logged before may have the same minute.
  let idsBefore = new Set<SymptomOccurrence['id']>();
  let later: StoredEntry[] = [];
  return {
    send(entry) {
      const log = getQueryData<LoggedSymptoms>(['loggedSymptoms']);
      idsBefore = new Set(log?.symptomOccurrences.map(({ id }) => id));
      return store(entry);
    },
    known: () => [],
    async read() {
      const { symptomOccurrences } = await readLog();
      later = symptomOccurrences.flatMap((one) => (one.id === undefined || idsBefore.has(one.id) ? [] : { ...one, id: one.id }));
      return later;
    },
    isSame: (one, { selections, time }) =>
      secondOf(one.time) === secondOf(time) && selections.some(({ label }) => label === one.symptomText),
    async change({ time }, entry) {
      const stored = later.filter((one) => secondOf(one.time) === secondOf(time));
      await Promise.all(stored.map(({ id }) => deleteOccurrence(id)));
      return store(entry);
    },
  };
}

async function store({ userId, selections, time }: SymptomEntry): Promise<StoredEntry> {
  const photos = photosOf(selections);
  const { form, paths } = photos.length > 0 ? await saveImageFiles(userId, photos) : { form: null, paths: [] };
  await userSymptomsService.logSymptomOccurrence(time, selections, form).finally(() => deleteImageFiles(paths));
  return { id: 'new' };
}

export function logSymptomsAdded({ selections, time }: SymptomEntry, openedAt: Date): void {
  const numImages = photosOf(selections).length;
  const numNotes = selections.filter(({ note }) => note !== undefined).length;
  const minute = (moment: Date) => format(moment, 'MM/dd/yyyy hh:mm a');
  logEvent('user-addSymptom', {
    numSymptoms: selections.length,
    imagesExist: numImages > 0,
    numImages,
    notesExist: numNotes > 0,
    numNotes,
    numSeverity: selections.filter(({ severity }) => severity !== undefined).length,
    customTimeUsed: minute(time) !== minute(openedAt),
  });
}

function photosOf(selections: SymptomSelection[]) {
  return selections.flatMap(({ id, images = [] }) => images.map((image, index) => ({ image, symptomId: id, index })));
}

const secondOf = (time: Date | string = '') => Math.floor(new Date(time).getTime() / 1000);
