export const USER_ROLES = ['patient', 'caregiver', 'medical-professional', 'just-exploring'] as const;
export type UserRole = (typeof USER_ROLES)[number];

export const PATIENT_STATUSES = ['just-diagnosed', 'in-treatment', 'in-remission', 'waiting-for-diagnosis'] as const;
export type PatientStatus = (typeof PATIENT_STATUSES)[number];

/** The signed-in user as the backend describes them. Only `id` and `cohorts` are sure to be there. */
export interface UserProfileData {
  id: number;
  cohorts: string[];
  key?: string;
  email?: string;

  first_name?: string;
  middle_name?: string;
  last_name?: string;
  /** "MM/DD/YYYY" */
  birth_date?: string;
  has_full_birthday?: boolean;
  /** Older spellings, read where the ones above are missing. */
  firstName?: string;
  lastName?: string;
  birthDate?: string;

  userRole?: UserRole;
  patient_status?: PatientStatus;
  doesCaregiverKnowPatientDiagnosis?: boolean;
  isNonPatient?: boolean;
  /** Slug of the user's cancer type. */
  disease?: string;
  marketingDiseaseCode?: string;
  initialDiagnosisDate?: string;
  metastaticDiagnosisDate?: string;
  latest_feeling?: LatestFeeling | null;

  /** "email" or a social provider: "Google", "Apple", "SignInWithApple", "Facebook". */
  identityProvider?: string;
  accepted_terms?: boolean;
  accepted_latest_privacy_policy?: boolean;
  showCommunity?: boolean;
  profilePictureSignedImageUrl?: string | null;

  finished_medical_flow?: boolean;
  finishedMedicalFlow?: boolean;
  medical_records_analyzed_date?: string;
  medicalRecordsAnalyzedDate?: string;
  showMedicalRecordOptionSelect?: boolean;

  street1?: string;
  street2?: string;
  city?: string;
  state?: string;
  zip?: string;
  country?: string;
  /** The last four digits. */
  ssn?: string;
}

/** What an update of the profile may carry. */
export interface UserChanges extends Partial<UserProfileData> {
  /** The new picture as a data address; null removes the one there is. The profile then names it by a signed address. */
  profile_picture?: { uri: string; mimeType: string } | null;
}

export interface LatestFeeling {
  createdAt: string;
  timezone: string;
  [detail: string]: unknown;
}

export function isUserProfileData(value: unknown): value is UserProfileData {
  return (
    typeof value === 'object' &&
    value !== null &&
    'id' in value &&
    typeof value.id === 'number' &&
    'cohorts' in value &&
    Array.isArray(value.cohorts)
  );
}

/** What the backend sends along with the profile. The app reads only the bundle of app actions in it. */
export type UserInitialData = { appActions?: unknown } | null;

export function isUserInitialData(value: unknown): value is UserInitialData {
  return value !== undefined;
}

export function isUserRole(value: unknown): value is UserRole {
  return USER_ROLES.some((role) => role === value);
}

export function isPatientStatus(value: unknown): value is PatientStatus {
  return PATIENT_STATUSES.some((status) => status === value);
}
