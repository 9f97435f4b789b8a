import type { PatientStatus } from '#/user/userProfile';

/** The milestones that marketing services hear of, by number. */
export const MarketingEventCode = {
  USER_REGISTERED: 1,
  USER_REGISTERED_FIRST_TIME_SET_STATUS: 2,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_PATIENT: 3,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_ACTIVE_PATIENT: 4,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_JUST_DIAGNOSED: 5,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_IN_ACTIVE_TREATMENT: 6,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_METASTATIC: 7,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_IN_REMISSION: 8,
  USER_REGISTERED_COMPLETED_MEDICAL_RECORDS_FORM: 9,
  USER_REGISTERED_NAVIGATED_HOME: 10,
  USER_REGISTERED_SHARED_APP: 11,
  USER_REGISTERED_OPENED_NOTIFICATION: 12,
  USER_REGISTERED_SELECTED_CANCER: 13,
  USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_WAITING_FOR_DIAGNOSIS: 14,
  USER_REGISTERED_SELECTED_CANCER_WHILE_PATIENT: 15,
  USER_REGISTERED_SELECTED_CANCER_WHILE_ACTIVE_PATIENT: 16,
  USER_NOT_REGISTERED_SELECTED_CANCER: 17,
  USER_NOT_REGISTERED_SELECTED_CANCER_WHILE_PATIENT: 18,
  USER_NOT_REGISTERED_SELECTED_CANCER_WHILE_ACTIVE_PATIENT: 19,
  USER_REGISTERED_WHILE_CAREGIVER: 20,
} as const;

type Milestone = keyof typeof MarketingEventCode;

/** Ends the names of events that tell nothing of a disease. */
export const AGNOSTIC_CODE = '00';

/** What each milestone is called when it is sent: "c100" for the first. */
export const MARKETING_EVENT = Object.fromEntries(
  Object.entries(MarketingEventCode).map(([milestone, code]) => [milestone, `c${code}${AGNOSTIC_CODE}`]),
) as Record<Milestone, string>;

/** Sent for the patient status with which somebody registers. */
export const EVENT_OF_PATIENT_STATUS: Record<PatientStatus, string> = {
  'in-remission': MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_IN_REMISSION,
  'just-diagnosed': MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_JUST_DIAGNOSED,
  'in-treatment': MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_IN_ACTIVE_TREATMENT,
  'waiting-for-diagnosis': MARKETING_EVENT.USER_REGISTERED_FIRST_TIME_SET_STATUS_WHILE_WAITING_FOR_DIAGNOSIS,
};

export function isCommonMarketingEvent(name: unknown): name is string {
  return typeof name === 'string' && /^c\d+$/.test(name);
}

export function isAgnosticEvent(name: string): boolean {
  return name.startsWith('c') && name.endsWith(AGNOSTIC_CODE);
}

export function isCancerDiseaseCode(code: unknown): code is string {
  return typeof code === 'string' && /^\d\d$/.test(code) && code !== AGNOSTIC_CODE;
}

/** The same event for people with this disease: "c1300" becomes "c1301" for the code "01". */
export function diseaseSpecificEvent(diseaseCode: string, agnosticEvent: string): string {
  const event = `${agnosticEvent.slice(0, -AGNOSTIC_CODE.length)}${diseaseCode}`;
  if (!isCommonMarketingEvent(event) || !event.endsWith(diseaseCode)) {
    throw new Error(`could not convert ${agnosticEvent} to disease code ${diseaseCode} event: ${event} was not valid`);
  }
  return event;
}
