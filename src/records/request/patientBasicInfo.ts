/** Whose records are asked for, as entered. */
export interface PatientBasicInfo {
  firstName: string;
  lastName: string;
  maidenOrOtherName: string;
  /** "MM/DD/YYYY" */
  birthDate: string;
  /** The last four digits. */
  ssn: string;
}

/** Where the last address that somebody entered is kept for them. */
export const LAST_ADDRESS = 'lastSubmittedMedicalAddress';
