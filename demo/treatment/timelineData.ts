import type { Account } from '../auth/accounts';
import { calendarDay, daysFromToday } from '../dates';
import { diseases } from './diseasesData';
import { optionsPages, type OptionsPage } from './treatmentPathData';

interface DiagnosisDetail {
  patientPropertyKey: string;
  patientPropertyValue: string;
  summaryTitle: string;
  briefSummary: string | string[];
  relevance?: number;
}

interface TreatmentSet {
  treatmentSetId: string;
  title: string;
  description?: string;
  details: OptionsPage;
}

export interface TimelineEvent {
  id: number;
  eventType: 'diagnosis' | 'treatmentStep';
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

type NewEvent = Pick<TimelineEvent, 'eventType' | 'date'> & Partial<TimelineEvent>;

/** How much has happened to those who have been here for long. */
const histories: Record<string, { count: number; years: number }> = {
  'patient@example.com': { count: 57, years: 8 },
  'long@example.com': { count: 997, years: 20 },
};

/** What is still ahead belongs to a timeline too. */
const shareAhead = 0.25;

const pastStages = ['Stage I', 'Stage II', ['Stage II', 'grade 3'], 'Stage III'];

const notes = [
  'Ask how long the results take.',
  'Dr. Reed was very patient with all my questions. She drew everything on a sheet of paper, which is in the blue folder.',
  undefined,
  undefined,
];

/** What a person's timeline holds before the diagnosis that counts now is added. */
export function sampleHistory({ identity, profile }: Account): NewEvent[] {
  const { count, years } = histories[identity.email] ?? { count: 0, years: 0 };
  const days = years * 365;
  return Array.from({ length: count }, (_, index) => {
    const date = calendarDay(Math.round(days * ((index + 1) / count - 1 + shareAhead)));
    const isPast = date < new Date().toISOString();
    return isPast && index % 7 === 0
      ? {
          eventType: 'diagnosis',
          date,
          outdated: true,
          notes: notes[(index / 7) % notes.length],
          diagnosisDetails: diagnosisDetails(profile?.disease, pastStages[(index / 7) % pastStages.length]),
        }
      : treatmentStep(index, profile?.disease, date);
  });
}

/** What comes after a diagnosis, for everybody. */
export function firstSteps(disease: string | undefined): NewEvent[] {
  return [treatmentStep(0, disease, daysFromToday(14)), treatmentStep(1, disease, daysFromToday(60))];
}

export function diagnosisDetails(disease: string | undefined, stage: string | string[] | undefined): DiagnosisDetail[] {
  const name = diseases('').find(({ slug }) => slug === disease)?.name;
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

function treatmentStep(index: number, disease: string | undefined, date: string): NewEvent {
  const { surgery, medicines, radiation, longTerm, secondOpinion } = optionsPages(disease);
  const steps: [title: string, description: string | undefined, ...sets: OptionsPage[]][] = [
    ['Before surgery', 'Often a medicine comes first, and makes the cancer smaller.', medicines, surgery],
    ['After surgery', undefined, radiation],
    [
      'Check-up',
      'Time for a conversation, and for everything that has come up since the last one.',
      longTerm,
      secondOpinion,
    ],
    ['The years after', 'Many people go on with a medicine that they take at home.', longTerm, radiation],
  ];
  const [treatmentStepTitle, treatmentStepDescription, ...sets] = steps[index % steps.length] ?? ['Check-up', undefined];
  return {
    eventType: 'treatmentStep',
    date,
    treatmentStepDetails: {
      treatmentStepTitle,
      treatmentStepDescription,
      treatmentSets: sets.map((details) => ({
        treatmentSetId: details.treatmentSetId ?? 'second-opinion',
        title: details.linkLabel,
        description: details.pageBody || undefined,
        details,
      })),
    },
  };
}
