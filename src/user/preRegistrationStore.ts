import { setAmplitudeUserProperties } from '#/analytics/amplitude';

import { trackError } from '#/analytics/errors';
import { MmkvCache, mmkvService } from '#/base/storage/mmkvService';

import { isPatientStatus, isUserRole, type PatientStatus, type UserRole } from './userProfile';

/** What a new person has answered so far. */
export interface PreRegistrationValues {
  userRole?: UserRole;
  patientStatus?: PatientStatus;
  doesCaregiverKnowPatientDiagnosis?: boolean;
  diseaseSlug?: string;
  /** Content group of the page that introduces the chosen cancer. */
  diseaseIntroContentGroupName?: string;
  /** The moment as the date picker gave it. */
  initialDiagnosisDate?: Date;
}

type PreRegistrationKey = keyof PreRegistrationValues;

const STORE_ID = 'pre-registration';

/** Analytics knows the others by their own names. */
const PROPERTY_NAMES: Partial<Record<PreRegistrationKey, string>> = { diseaseSlug: 'disease' };

/** The answers of a person who has no account yet. They stay on the device until registration sends them. */
export class PreRegistrationMmkvCache {
  private readonly store = new MmkvCache(STORE_ID);

  /** Stores the answer at once, then waits until analytics has heard of it. What fails there is only reported. */
  async setPreRegistrationValue<Key extends PreRegistrationKey>(
    key: Key,
    value: NonNullable<PreRegistrationValues[Key]>,
    isUserProperty = true,
  ): Promise<void> {
    this.store.setValue(key, value);
    if (!isUserProperty) return;
    await setAmplitudeUserProperties({ [PROPERTY_NAMES[key] ?? key]: value }).catch((error) => trackError(error));
  }

  getUserRole(): UserRole | null {
    const role = this.store.getString('userRole');
    return isUserRole(role) ? role : null;
  }

  getPatientStatus(): PatientStatus | null {
    const status = this.store.getString('patientStatus');
    return isPatientStatus(status) ? status : null;
  }

  getDoesCaregiverKnowPatientDiagnosis(): boolean | null {
    return this.store.getBoolean('doesCaregiverKnowPatientDiagnosis');
  }

  /** For a caregiver who has come back to say that there is no diagnosis yet: their record would never be complete. */
  forgetCaregiverAnswer(): void {
    mmkvService.delete('doesCaregiverKnowPatientDiagnosis', STORE_ID);
  }

  getDiseaseSlug(): string | null {
    return this.store.getString('diseaseSlug');
  }

  getDiseaseIntroContentGroupName(): string | null {
    return this.store.getString('diseaseIntroContentGroupName');
  }

  getInitialDiagnosisDate(): Date | null {
    const text = this.store.getObject('initialDiagnosisDate');
    return typeof text === 'string' ? new Date(text) : null;
  }

  getAllValues(): PreRegistrationValues {
    return {
      userRole: this.getUserRole() ?? undefined,
      patientStatus: this.getPatientStatus() ?? undefined,
      doesCaregiverKnowPatientDiagnosis: this.getDoesCaregiverKnowPatientDiagnosis() ?? undefined,
      diseaseSlug: this.getDiseaseSlug() ?? undefined,
      diseaseIntroContentGroupName: this.getDiseaseIntroContentGroupName() ?? undefined,
      initialDiagnosisDate: this.getInitialDiagnosisDate() ?? undefined,
    };
  }

  /** Whether an account can be made from these answers. */
  calculatePreRegistrationComplete(values: PreRegistrationValues): boolean {
    const { userRole, patientStatus, diseaseSlug, doesCaregiverKnowPatientDiagnosis } = values;
    if (!userRole || !diseaseSlug) return false;
    if (userRole !== 'caregiver') return patientStatus !== undefined;
    // Nobody knows the details of a diagnosis that is still to come.
    const isAnswerExpected = patientStatus !== 'waiting-for-diagnosis';
    return (doesCaregiverKnowPatientDiagnosis !== undefined) === isAnswerExpected;
  }

  isPreRegistrationComplete(): boolean {
    return this.calculatePreRegistrationComplete(this.getAllValues());
  }

  /** All answers; null, with a report of what is missing, when they don't suffice for an account. */
  getAllValuesWithSubsetRequired(): PreRegistrationValues | null {
    const data = this.getAllValues();
    const { userRole, diseaseSlug } = data;
    if (!userRole || !diseaseSlug) {
      trackError('Pre-registration data is missing userRole or diseaseSlug.', { data: { userRole, diseaseSlug } });
      return null;
    }
    if (this.calculatePreRegistrationComplete(data)) return data;
    trackError('Pre-registration data is missing required fields.', { data });
    return null;
  }
}
