import type { CatalogueMedication, CatalogueRegimen } from '../userMedication';
import type { MedicationRecommendation } from './medicationsSearchService';

/** These say which results the user has already among what they take now. The results themselves stay as they are. */

export function markMedicationsWithCurrentFlag(medications: CatalogueMedication[], currentIds: ReadonlySet<number>) {
  return medications.map((medication) => ({ ...medication, currentMedication: currentIds.has(medication.id) }));
}

export function markTreatmentsWithCurrentFlag(regimens: CatalogueRegimen[], currentIds: ReadonlySet<number>) {
  return regimens.map((regimen) => ({ ...regimen, currentTreatment: currentIds.has(regimen.zrve_id) }));
}

export function markRecommendationsWithCurrentFlag(
  recommendations: MedicationRecommendation[],
  currentMedicationIds: ReadonlySet<number>,
  currentTreatmentIds: ReadonlySet<number>,
): MedicationRecommendation[] {
  return recommendations.map(({ type, item }) =>
    type === 'treatment'
      ? { type, item: { ...item, currentTreatment: currentTreatmentIds.has(item.zrve_id) } }
      : { type, item: { ...item, currentMedication: currentMedicationIds.has(item.id) } },
  );
}
