import type { DiagnosisDetail, TimelineEvent } from '#/treatment/timeline/timelineEvent';

/** Made when the samples are first opened, and the same for as long as the app runs. */
const loadedAt = new Date().toISOString();
let lastId = 0;

function createEvent(fields: Partial<TimelineEvent>): TimelineEvent {
  lastId += 1;
  return {
    id: lastId,
    eventType: 'diagnosis',
    date: loadedAt,
    createdAt: loadedAt,
    updatedAt: loadedAt,
    outdated: false,
    patientId: 123,
    ...fields,
  };
}

function detail(key: string, value: string, summaryTitle: string, briefSummary: string, relevance?: number): DiagnosisDetail {
  return { patientPropertyKey: key, patientPropertyValue: value, summaryTitle, briefSummary, relevance };
}

const SUPPORTED_CANCER = [
  detail('disease', 'breast_cancer', 'Cancer type', 'Breast Cancer'),
  detail('breast_cancer_stage', 'stage_2', 'Stage', 'Stage II', 1),
  detail('hormone_status', 'positive', 'Hormone status', 'HR+', 1),
  detail('her2_status', 'negative', 'HER2 status', 'HER2-', 1),
  detail('menopause_status', 'post', 'Menopausal status', 'Postmenopausal', 1),
];
const UNSUPPORTED_CANCER = [detail('disease', 'brain_cancer', 'Cancer type', 'Brain Cancer')];
const NOTES = 'Notes that somebody has written down for this event, a little longer than one line.';

export const DIAGNOSIS_EVENT_DATA_BASIC = createEvent({ diagnosisDetails: SUPPORTED_CANCER });
export const DIAGNOSIS_EVENT_DATA_NO_DATE = createEvent({ diagnosisDetails: SUPPORTED_CANCER, date: null });
export const DIAGNOSIS_EVENT_DATA_WITH_NOTES = createEvent({ diagnosisDetails: SUPPORTED_CANCER, notes: NOTES });
export const DIAGNOSIS_EVENT_DATA_OUTDATED = createEvent({
  diagnosisDetails: SUPPORTED_CANCER,
  notes: NOTES,
  outdated: true,
});
export const DIAGNOSIS_EVENT_DATA_UNSUPPORTED_CANCER = createEvent({ diagnosisDetails: UNSUPPORTED_CANCER });
export const DIAGNOSIS_EVENT_DATA_UNSUPPORTED_CANCER_WITH_NOTES = createEvent({
  diagnosisDetails: UNSUPPORTED_CANCER,
  notes: NOTES,
});

export const mockDiagnosisData = [
  { name: 'Diagnosis Event (Basic)', data: DIAGNOSIS_EVENT_DATA_BASIC },
  { name: 'Diagnosis Event (No Date)', data: DIAGNOSIS_EVENT_DATA_NO_DATE },
  { name: 'Diagnosis Event (With Notes)', data: DIAGNOSIS_EVENT_DATA_WITH_NOTES },
  { name: 'Diagnosis Event (Outdated)', data: DIAGNOSIS_EVENT_DATA_OUTDATED },
  { name: 'Diagnosis Event (Unsupported Cancer)', data: DIAGNOSIS_EVENT_DATA_UNSUPPORTED_CANCER },
  {
    name: 'Diagnosis Event (Unsupported Cancer With Notes)',
    data: DIAGNOSIS_EVENT_DATA_UNSUPPORTED_CANCER_WITH_NOTES,
  },
];

export function mockTreatmentStepEventData(): TimelineEvent {
  return createEvent({
    eventType: 'treatmentStep',
    date: null,
    treatmentStepDetails: {
      treatmentStepEyebrowText: 'Next step',
      treatmentStepTitle: 'Treatment options',
      treatmentStepDescription: 'A few words about what people in this situation are often offered.',
      treatmentSets: [
        { treatmentSetId: 'set-1', title: 'First treatment set', description: 'What it is made of.' },
        { treatmentSetId: 'set-2', title: 'Second treatment set', description: 'What this one is made of.' },
        { treatmentSetId: 'set-3', title: 'Treatment set without a description' },
      ],
    },
  });
}

export const mockTreatmentDecisionEventData = () => createEvent({ eventType: 'treatmentDecision' });

export const mockTimelineData = {
  numEvents: 10,
  events: [
    DIAGNOSIS_EVENT_DATA_OUTDATED,
    DIAGNOSIS_EVENT_DATA_BASIC,
    mockTreatmentStepEventData(),
    mockTreatmentDecisionEventData(),
    mockTreatmentDecisionEventData(),
    DIAGNOSIS_EVENT_DATA_NO_DATE,
    mockTreatmentStepEventData(),
    mockTreatmentDecisionEventData(),
    mockTreatmentStepEventData(),
    mockTreatmentStepEventData(),
  ],
};
