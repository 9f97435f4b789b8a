export const SYMPTOM_MILD = 1;
export const SYMPTOM_MODERATE = 2;
export const SYMPTOM_SEVERE = 3;
export const SYMPTOM_VERY_SEVERE = 4;

/** In the order in which they are offered. */
export const severityMap = [
  { severity: SYMPTOM_MILD, label: 'Mild' },
  { severity: SYMPTOM_MODERATE, label: 'Moderate' },
  { severity: SYMPTOM_SEVERE, label: 'Severe' },
  { severity: SYMPTOM_VERY_SEVERE, label: 'Very Severe' },
] as const;
