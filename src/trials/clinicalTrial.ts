/** A clinical trial that matches the person. */
export interface ClinicalTrial {
  id?: number;
  trialId?: string;
  title?: string;
}
