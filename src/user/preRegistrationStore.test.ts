import { MmkvCache } from '#/base/storage/mmkvService';
import { localEvents } from '#/platform/localEvents';

import { PreRegistrationMmkvCache, type PreRegistrationValues } from './preRegistrationStore';

const store = new PreRegistrationMmkvCache();
const raw = new MmkvCache('pre-registration');
const diseaseSlug = 'leukemia';

beforeEach(() => {
  localEvents.errors.length = 0;
});

test.each<[PreRegistrationValues, boolean]>([
  [{ userRole: 'patient', patientStatus: 'in-treatment', diseaseSlug }, true],
  [{ userRole: 'patient', diseaseSlug }, false],
  [{ userRole: 'just-exploring', patientStatus: 'in-treatment' }, false],
  [{ userRole: 'caregiver', patientStatus: 'in-treatment', diseaseSlug }, false],
  [{ userRole: 'caregiver', patientStatus: 'in-treatment', diseaseSlug, doesCaregiverKnowPatientDiagnosis: false }, true],
  [{ userRole: 'caregiver', patientStatus: 'waiting-for-diagnosis', diseaseSlug }, true],
  [{ userRole: 'caregiver', patientStatus: 'waiting-for-diagnosis', diseaseSlug, doesCaregiverKnowPatientDiagnosis: true }, false],
  [{ patientStatus: 'in-treatment', diseaseSlug }, false],
])('%j is enough for an account: %s', (answers, isComplete) => {
  expect(store.calculatePreRegistrationComplete(answers)).toBe(isComplete);
});

test('keeps the moment of a date, tells analytics of answers, and reads nothing from what it doesn’t know', async () => {
  const initialDiagnosisDate = new Date(1_714_600_000_123);
  await store.setPreRegistrationValue('initialDiagnosisDate', initialDiagnosisDate, false);
  await store.setPreRegistrationValue('diseaseSlug', diseaseSlug);
  expect(store.getAllValues()).toMatchObject({ initialDiagnosisDate, diseaseSlug });
  expect(localEvents.userProperties).toMatchObject({ disease: diseaseSlug });

  raw.setValue('userRole', 'pilot');
  raw.setValue('initialDiagnosisDate', '{"broken');
  expect(store.getInitialDiagnosisDate()).toBeNull();
  expect(store.getAllValuesWithSubsetRequired()).toBeNull();
  expect(localEvents.errors.map(({ message }) => message)).toEqual([
    expect.stringContaining('Error parsing JSON for key "initialDiagnosisDate"'),
    expect.stringContaining('Error parsing JSON for key "initialDiagnosisDate"'),
    'Pre-registration data is missing userRole or diseaseSlug.',
  ]);
});
