import { SYMPTOM_SEVERITY_COLORS } from '#/design/tokens/colors';

import { SYMPTOM_MILD, SYMPTOM_MODERATE, SYMPTOM_SEVERE, SYMPTOM_VERY_SEVERE } from '../severity';

/** The parts of a column, from its base up. */
export const colors = [
  {
    label: 'Very Severe',
    color: SYMPTOM_SEVERITY_COLORS.VERY_SEVERE,
    severityValue: SYMPTOM_VERY_SEVERE,
    countKey: 'verySevereSevCount',
  },
  { label: 'Severe', color: SYMPTOM_SEVERITY_COLORS.SEVERE, severityValue: SYMPTOM_SEVERE, countKey: 'severeSevCount' },
  { label: 'Moderate', color: SYMPTOM_SEVERITY_COLORS.MODERATE, severityValue: SYMPTOM_MODERATE, countKey: 'moderateSevCount' },
  { label: 'Mild', color: SYMPTOM_SEVERITY_COLORS.MILD, severityValue: SYMPTOM_MILD, countKey: 'mildSevCount' },
] as const;
