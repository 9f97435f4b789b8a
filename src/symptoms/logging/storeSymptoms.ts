import { format } from 'date-fns';

import { logEvent } from '#/analytics/events';
import { getQueryData } from '#/base/queries/queryClient';

import { fetchLoggedSymptoms, type LoggedSymptoms } from '../loggedSymptoms';
import { deleteImageFiles, saveImageFiles } from '../photos/uploadForm';
import { userSymptomsService, type SymptomSelection } from '../userSymptomsService';

export interface SymptomEntry {
  userId: number;
  selections: SymptomSelection[];
  time: Date;
}

/** What was logged for one moment, as the log tells of it. */
interface StoredEntry {
  id: string;
  second: number;
  names: (string | undefined)[];
}

/** Stores what was entered, with its photos. */
export async function storeSymptoms({ userId, selections, time }: SymptomEntry): Promise<StoredEntry> {
  const photos = photosOf(selections);
  const { form, paths } = photos.length > 0 ? await saveImageFiles(userId, photos) : { form: null, paths: [] };
  await userSymptomsService.logSymptomOccurrence(time, selections, form).finally(() => deleteImageFiles(paths));
  return { id: 'new', second: secondOf(time), names: selections.map(({ label }) => label) };
}

/** How to find out whether the log holds the entry already: its answer may have been lost on the way. */
export function traceInLog({ selections, time }: SymptomEntry) {
  const known = getQueryData<LoggedSymptoms>(['loggedSymptoms']);
  return {
    known: known && storedEntries(known),
    read: async () => storedEntries(await fetchLoggedSymptoms()),
    isSame: ({ second, names }: StoredEntry) =>
      second === secondOf(time) && selections.every(({ label }) => names.includes(label)),
  };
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

function storedEntries({ symptomOccurrences }: LoggedSymptoms): StoredEntry[] {
  const entries = new Map<number, StoredEntry>();
  for (const { id, time = '', symptomText } of symptomOccurrences) {
    const second = secondOf(time);
    const { id: ids = '', names = [] } = entries.get(second) ?? {};
    entries.set(second, { id: `${ids} ${id}`, second, names: [...names, symptomText] });
  }
  return [...entries.values()];
}

const secondOf = (time: Date | string) => Math.floor(new Date(time).getTime() / 1000);
