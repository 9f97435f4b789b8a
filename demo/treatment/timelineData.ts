/*
 * Builds the sample events of a timeline from a person's profile and from offsets in days.
 * sampleHistory picks a generator by email, or else by patient status, and hands it the disease.
 * The generators take ready-made pages from optionsPages and articlePage and pass them through
 * treatmentStep, which wraps each page as a treatment set; outdated diagnoses get their rows from
 * diagnosisDetails instead. Offsets turn into dates when a generator runs, so nothing is fixed
 * when the module loads. The events come back without an id or timestamps, so whoever stores them
 * has to add those.
 */
import type { Account } from '../auth/accounts';
import { calendarDay } from '../dates';
import { care } from '../sampleCare';
import { diseases } from './diseasesData';
import { articlePage, optionsPages, type OptionsPage } from './treatmentPathData';

interface DiagnosisDetail {
  patientPropertyKey: string;
  /**
   * The raw value behind the row: the slug for the disease, and the summary as one string for
   * other rows.
   */
  patientPropertyValue: string;
  summaryTitle: string;
  /**
   * An array holds the parts of one summary, such as 'Stage II' and 'grade 3'.
   */
  briefSummary: string | string[];
  relevance?: number;
}

interface TreatmentSet {
  /** None for a set that only leads to something to read. */
  treatmentSetId?: string;
  title: string;
  description?: string;
  details: OptionsPage;
}

export interface TimelineEvent {
  id: number;
  eventType: 'diagnosis' | 'treatmentStep';
  /**
   * Null means a diagnosis without a known day, as after a change of disease that resets the
   * dates.
   */
  date: string | null;
  outdated: boolean;
  notes?: string;
  diagnosisDetails?: DiagnosisDetail[];
  treatmentStepDetails?: {
    treatmentStepEyebrowText?: string;
    treatmentStepTitle: string;
    treatmentStepDescription?: string;
    treatmentSets: TreatmentSet[];
  };
  alternativeOrder: null;
  createdAt: string;
  updatedAt: string;
}

/**
 * Just the kind and the date are required. Everything else, id and outdated included, may be
 * missing and must be filled in before this counts as a TimelineEvent.
 */
type NewEvent = Pick<TimelineEvent, 'eventType' | 'date'> & Partial<TimelineEvent>;

/**
 * Used in turn by manyYears. The nested array is one stage in two parts, not two stages.
 */
const pastStages = ['Stage I', 'Stage II', ['Stage II', 'grade 3'], 'Stage III'];

/** What people have written down about the diagnosis that counts now. */
export const diagnosisNotes: Record<string, string> = {
  'patient@example.com': 'Dr. Okoye drew it all out for me. Her sketch is in the blue folder.',
};

/**
 * Used in turn by manyYears. The undefined entries hold places in the cycle, so about half of the
 * outdated diagnoses have no note; without them each one would have a note.
 */
const notes = [
  'Ask how long the results take.',
  'She was so patient with all my questions. Bring cookies next time.',
  undefined,
  undefined,
];

/**
 * Keyed by the exact email. The functions stand further down, which works because function
 * declarations are hoisted.
 */
const samples: Record<string, (disease: string | undefined) => NewEvent[]> = {
  'patient@example.com': yearOfCare,
  'long@example.com': manyYears,
};

/** What a person's timeline holds beside the diagnosis that counts now. */
export function sampleHistory({ identity, profile }: Account): NewEvent[] {
  // Applies to emails without a sample of their own. A missing profile counts as not in remission
  // and gets wayAhead.
  const usual = profile?.patient_status === 'in-remission' ? afterTreatment : wayAhead;
  return (samples[identity.email] ?? usual)(profile?.disease);
}

/** What Grace has behind her since her diagnosis, and what her care team has planned. */
function yearOfCare(disease: string | undefined): NewEvent[] {
  const { surgery, radiation, longTerm } = optionsPages(disease);
  // A round missing from care.rounds falls back to offset 0, so calendarDay gets a number either
  // way.
  const [first = 0, second = 0, third = 0, fourth = 0] = care.rounds;
  // The date is worked out once and used twice, so the eyebrow names the same day the event is
  // filed under.
  const event = (days: number, title: string, description: string, ...sets: OptionsPage[]) => {
    const date = calendarDay(days);
    return treatmentStep({ date, eyebrow: dayOf(date), title, description, sets });
  };
  return [
    event(care.surgery, 'Lumpectomy', 'Dr. Whitcombe removed the tumor and three lymph nodes. You went home the same day.', surgery),
    event(
      care.pathology,
      'Pathology results',
      'The margins are clear. One lymph node had cancer cells, so chemotherapy is next.',
      articlePage('Getting a second opinion', 'second-opinion'),
    ),
    event(first, 'Chemo, round 1 of 6', 'Your first CMF infusion.', articlePage('When your stomach turns', 'nausea')),
    event(second, 'Chemo, round 2 of 6', 'A slightly lower dose, to give your blood counts a break.', articlePage('When rest doesn’t help', 'fatigue')),
    event(
      third,
      'Chemo, round 3 of 6',
      'That’s halfway! Tell Dr. Okoye if your fingertips are still numb.',
      articlePage('Eating when nothing tastes right', 'eating-when-nothing-tastes-right'),
    ),
    event(
      fourth,
      'Chemo, round 4 of 6',
      'You’ll have a blood test two days before.',
      articlePage('Questions for your next appointment', 'questions-for-your-care-team'),
    ),
    event(care.radiation, 'Radiation therapy', 'Fifteen short sessions over three weeks.', radiation),
    event(care.hormoneTherapy, 'Hormone therapy', 'A daily pill that lowers the chance of the cancer coming back.', longTerm),
    event(
      care.nextMammogram,
      'Yearly mammogram',
      'The first one since your diagnosis.',
      articlePage('Screening after breast cancer', 'survivorship-breast-cancer-screening-and-surveillance'),
    ),
  ];
}

/** A thousand events in twenty years, a quarter of them still ahead. */
function manyYears(disease: string | undefined): NewEvent[] {
  // One short of a thousand, because the diagnosis that counts now comes on top of these.
  const count = 999;
  const days = 20 * 365;
  const { surgery, medicines, radiation, longTerm, secondOpinion } = optionsPages(disease);
  const visits: Pick<Step, 'title' | 'description' | 'sets'>[] = [
    { title: 'Infusion', description: 'Bring a blanket and a snack.', sets: [articlePage('When your stomach turns', 'nausea')] },
    { title: 'Blood test', sets: [articlePage('Words you’ll hear', 'words-you-will-hear')] },
    { title: 'Checkup', description: 'Time to talk about everything that’s come up since your last visit.', sets: [secondOpinion] },
    { title: 'Scan', description: 'Ask when you’ll get the results.', sets: [articlePage('When worry takes over', 'anxiety')] },
    { title: 'Treatment review', description: 'Your care team looks at what’s working and what else could help.', sets: [longTerm, medicines] },
    { title: 'Second look', description: 'Surgery or radiation may be an option again.', sets: [surgery, radiation] },
  ];
  return Array.from({ length: count }, (_, index) => {
    // Spaces the events about 7.3 days apart, oldest first. Index 0 gives 7300 * (1 / 999 - 0.75),
    // rounded to -5468, and index 998 gives 1825, so three quarters of the span lie behind today.
    const date = calendarDay(Math.round(days * ((index + 1) / count - 0.75)));
    // This compares text, which follows time only while calendarDay returns the same UTC format as
    // toISOString.
    const isPast = date < new Date().toISOString();
    // Every seventh event becomes an outdated diagnosis, but only in the past. The check also
    // makes index / 7 a whole number that can pick from both arrays: index 14 gives 2, so the
    // stage is 'Stage II' with 'grade 3' and there is no note.
    return isPast && index % 7 === 0
      ? {
          eventType: 'diagnosis',
          date,
          outdated: true,
          notes: notes[(index / 7) % notes.length],
          diagnosisDetails: diagnosisDetails(disease, pastStages[(index / 7) % pastStages.length]),
        }
      : treatmentStep({ title: 'Checkup', sets: [], ...visits[index % visits.length], date, eyebrow: dayOf(date) });
  });
}

/** What usually comes after a diagnosis, each step once. */
function wayAhead(disease: string | undefined): NewEvent[] {
  const { surgery, medicines, radiation } = optionsPages(disease);
  return [
    plannedStep(14, 'Before surgery', 'Treatment often starts with medication to shrink the cancer.', medicines, surgery),
    plannedStep(60, 'After surgery', 'Once you’ve healed, your care team goes over the results with you.', radiation),
    ...afterTreatment(disease),
  ];
}

/**
 * Used alone for people in remission and as the tail of wayAhead, so a change here reaches both.
 */
function afterTreatment(disease: string | undefined): NewEvent[] {
  const { radiation, longTerm, secondOpinion } = optionsPages(disease);
  return [
    plannedStep(120, 'Checkup', 'Time to talk about everything that’s come up since your last visit.', secondOpinion),
    plannedStep(365, 'The years ahead', 'Many people keep taking a pill at home.', longTerm, radiation),
  ];
}

/**
 * Sets no eyebrow, unlike the events of yearOfCare and manyYears.
 */
function plannedStep(days: number, title: string, description: string, ...sets: OptionsPage[]): NewEvent {
  return treatmentStep({ date: calendarDay(days), title, description, sets });
}

/**
 * A row is left out when there is nothing to put in it: an unknown or missing disease gives no
 * first row, a missing stage no second. With neither, the result is an empty array.
 */
export function diagnosisDetails(disease: string | undefined, stage: string | string[] | undefined): DiagnosisDetail[] {
  const name = diseases('').find(({ slug }) => slug === disease)?.name;
  // For the disease the value is the slug, while the summary shows the name. For the stage it is
  // the summary as flat text: ['Stage II', 'grade 3'] becomes 'Stage II, grade 3', and 'Stage I'
  // stays as it is.
  const detail = (key: string, summaryTitle: string, briefSummary: string | string[], relevance: number) => ({
    patientPropertyKey: key,
    patientPropertyValue: key === 'disease' ? String(disease) : [briefSummary].flat().join(', '),
    summaryTitle,
    briefSummary,
    relevance,
  });
  return [
    ...(name ? [detail('disease', 'Cancer type', name, 1)] : []),
    ...(stage ? [detail('stage', 'Stage', stage, 2)] : []),
  ];
}

/** The card of a step has no place for its day, so it stands above its title. */
function dayOf(date: string): string {
  // The day is read in UTC, like the stored date. In a zone west of Greenwich, midnight UTC would
  // otherwise show as the day before.
  const day = new Date(date).toLocaleDateString('en-US', { dateStyle: 'medium', timeZone: 'UTC' });
  return date > new Date().toISOString() ? `Planned for ${day}` : day;
}

interface Step {
  date: string;
  eyebrow?: string;
  title: string;
  description?: string;
  sets: OptionsPage[];
}

/**
 * Each page gives a set titled with its link label and also goes along whole as details. A page
 * from articlePage has no set id and an empty body, so its set has no id either, and its
 * description is undefined rather than blank.
 */
function treatmentStep({ date, eyebrow, title, description, sets }: Step): NewEvent {
  return {
    eventType: 'treatmentStep',
    date,
    treatmentStepDetails: {
      treatmentStepEyebrowText: eyebrow,
      treatmentStepTitle: title,
      treatmentStepDescription: description,
      treatmentSets: sets.map((details) => ({
        treatmentSetId: details.treatmentSetId,
        title: details.linkLabel,
        description: details.pageBody || undefined,
        details,
      })),
    },
  };
}
