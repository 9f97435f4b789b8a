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

type StoredSymptom = SymptomOccurrence & { id: number | string };

/** How an entry is stored, with its photos, and found again: each of its symptoms stands in the log by itself. */
export const NEW_SYMPTOMS: SentEntries<SymptomEntry, StoredSymptom> = {
  send: store,
  known() {
    const { symptomOccurrences } = getQueryData<LoggedSymptoms>(['loggedSymptoms']) ?? {};
    // Those that have just been stored get their ids with the next reading.
    return symptomOccurrences?.every(hasId) ? symptomOccurrences : undefined;
  },
  read: async () => (await readLog()).symptomOccurrences.filter(hasId),
  isSame: (one, { selections, time }) =>
    secondOf(one.time) === secondOf(time) && selections.some(({ label }) => label === one.symptomText),
  async change(_stored, entry, all) {
    await Promise.all(all.map(({ id }) => deleteOccurrence(id)));
    return store(entry);
  },
};

const hasId = (one: SymptomOccurrence): one is StoredSymptom => one.id !== undefined;

async function store({ userId, selections, time }: SymptomEntry): Promise<StoredSymptom> {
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
