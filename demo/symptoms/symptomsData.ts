import type { Account } from '../auth/accounts';
import { daysFromToday } from '../dates';
import { care, dayOfRound } from '../sampleCare';
import { symptomLabel } from './catalogueData';

export interface Photo {
  imageKey: string;
  /** The small copy that lists show; drawings of the samples get theirs when they are asked for. */
  base64String?: string;
  /** Older photos are known by their address alone. */
  isPlainAddress?: true;
}

export interface Occurrence {
  id: number;
  /** None for a symptom that the person named. */
  symptom_id: number | null;
  symptomText: string;
  severity?: number;
  note?: string;
  time: string;
  timezone: string;
  photos: Photo[];
}

export interface Feeling {
  feeling: number;
  createdAt: string;
  timezone: string;
  loggedFrom: string;
}

export interface SymptomLog {
  occurrences: Occurrence[];
  feelings: Feeling[];
}

interface Entry {
  symptom: number | string;
  severity?: number;
  hour: number;
  note?: string;
  photo?: Photo;
}

interface Day {
  daysAgo: number;
  feeling?: number;
  entries?: Entry[];
  timezone?: string;
}

/** Photos of the samples are drawings of this backend. */
export const drawingPrefix = 'drawing-';
const drawing = (name: string): Photo => ({ imageKey: `${drawingPrefix}${name}` });

export const homeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
const awayZone = homeZone === 'America/New_York' ? 'Europe/London' : 'America/New_York';

/** The days after an infusion: rough at first, then better until the next one. */
const afterInfusion: Record<number, Omit<Day, 'daysAgo'>> = {
  1: {
    feeling: 2,
    entries: [
      { symptom: 10, severity: 3, hour: 21, note: 'Started an hour after dinner.', photo: drawing('bowl') },
      { symptom: 1, severity: 2, hour: 15 },
    ],
  },
  2: {
    feeling: 1,
    entries: [
      { symptom: 10, severity: 4, hour: 7, note: 'Could only keep down water and crackers. The second pill helped after about forty minutes.' },
      { symptom: 1, severity: 3, hour: 14 },
      { symptom: 11, severity: 3, hour: 18 },
    ],
  },
  3: { feeling: 2, entries: [{ symptom: 1, severity: 3, hour: 16 }, { symptom: 'Metallic taste', severity: 2, hour: 12 }] },
  4: { feeling: 3, entries: [{ symptom: 12, severity: 2, hour: 9 }] },
  5: { feeling: 3 },
  8: { feeling: 4, entries: [{ symptom: 3, severity: 1, hour: 23, photo: drawing('fan') }] },
  10: { feeling: 4 },
  12: { feeling: 3, entries: [{ symptom: 22, severity: 2, hour: 10, note: 'Left hand only.' }] },
  15: { feeling: 5 },
  19: { feeling: 4, entries: [{ symptom: 2, severity: 2, hour: 3 }, { symptom: 30, hour: 4, note: 'Thinking about the next scan.' }] },
  23: { feeling: 5 },
  26: { feeling: 4 },
};

const beforeChemotherapy: Day[] = [
  { daysAgo: 66, feeling: 3, entries: [{ symptom: 30, severity: 2, hour: 22, note: 'First infusion next week.' }] },
  { daysAgo: 78, feeling: 4 },
  { daysAgo: 90, feeling: 3, entries: [{ symptom: 20, severity: 2, hour: 11, note: 'My left shoulder is stiff.', photo: { ...drawing('hammock'), isPlainAddress: true } }] },
  { daysAgo: 97, feeling: 2, entries: [{ symptom: 1, severity: 3, hour: 13 }, { symptom: 2, severity: 2, hour: 2 }] },
  { daysAgo: 112, feeling: 2, entries: [{ symptom: 30, severity: 3, hour: 20 }] },
  { daysAgo: 125, feeling: 3 },
  { daysAgo: 158, feeling: 4, entries: [{ symptom: 1, severity: 1, hour: 17 }] },
  { daysAgo: 171, entries: [{ symptom: 21, severity: 2, hour: 13 }] },
  { daysAgo: 190, feeling: 4 },
  { daysAgo: 204, feeling: 4, entries: [{ symptom: 1, severity: 1, hour: 18 }] },
];

/** Seven months; a week between two infusions was spent in another time zone. */
function monthsInTreatment(): Day[] {
  const sinceChemotherapy = Array.from({ length: -care.chemotherapy }, (_, index): Day => {
    const daysAgo = index + 1;
    return {
      daysAgo,
      ...afterInfusion[dayOfRound(daysAgo) ?? 0],
      timezone: daysAgo > 13 && daysAgo <= 21 ? awayZone : homeZone,
    };
  });
  return [...sinceChemotherapy, ...beforeChemotherapy];
}

const aFewDays: Day[] = [
  { daysAgo: 1, feeling: 3, entries: [{ symptom: 2, severity: 2, hour: 5 }] },
  { daysAgo: 3, feeling: 4 },
  { daysAgo: 6, entries: [{ symptom: 1, severity: 1, hour: 19, note: 'After the walk.' }] },
];

/** A thousand days with three symptoms each. */
function yearsOfUse(): Day[] {
  const symptoms = [1, 2, 3, 10, 11, 20, 22, 30, 'Dry eyes'];
  const entryOf = (number: number): Entry => ({
    symptom: symptoms[(number * 7) % symptoms.length] ?? 1,
    severity: ((number * 5) % 4) + 1,
    hour: 7 + ((number * 3) % 15),
    note: number % 6 === 0 ? 'Better after a rest and a glass of water.' : undefined,
    photo: number % 60 === 0 ? drawing('bowl') : undefined,
  });
  return Array.from({ length: 1000 }, (_, index) => ({
    daysAgo: index + 1,
    feeling: ((index * 3) % 5) + 1,
    entries: [0, 1, 2].map((offset) => entryOf(index * 3 + offset)),
  }));
}

const sampleDays: Partial<Record<string, () => Day[]>> = {
  'patient@example.com': monthsInTreatment,
  'long@example.com': yearsOfUse,
  'caregiver@example.com': () => aFewDays.slice(0, 1),
  'staff@example.com': () => aFewDays,
  'breast.survivor@example.com': () => aFewDays,
  'prostate.survivor@example.com': () => aFewDays.slice(1),
};

export function sampleLog({ identity }: Account): SymptomLog {
  const days = sampleDays[identity.email]?.() ?? [];
  const occurrences = days.flatMap(({ daysAgo, entries = [], timezone = homeZone }) =>
    entries.map(({ symptom, severity, hour, note, photo }) => ({
      symptom_id: typeof symptom === 'number' ? symptom : null,
      symptomText: typeof symptom === 'number' ? symptomLabel(symptom) : symptom,
      severity,
      note,
      time: daysFromToday(-daysAgo, hour),
      timezone,
      photos: photo ? [photo] : [],
    })),
  );
  const feelings = days.flatMap(({ daysAgo, feeling, timezone = homeZone }) =>
    feeling === undefined
      ? []
      : [{ feeling, createdAt: daysFromToday(-daysAgo, 9), timezone, loggedFrom: daysAgo % 3 ? 'home_feed' : 'mood_tracker_modal' }],
  );
  return { occurrences: occurrences.map((one, index) => ({ id: index + 1, ...one })), feelings };
}
