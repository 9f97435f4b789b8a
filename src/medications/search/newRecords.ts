/*
 * Builds the unsaved records for a medication and for a regimen. Both start enabled and without
 * dates, and refer to the catalogue by its id. The catalogue's own objects are passed on uncopied,
 * so changing them through the record changes the entry too.
 */
import { MEDICATION_STATUS_ENABLED } from '#/user/useUserProfile';

import type { CatalogueMedication, CatalogueRegimen, UserMedication, UserTreatment } from '../userMedication';

/** What somebody begins with who adds a medication of the catalogue. */
export function createDefaultUserMedication(medication: CatalogueMedication): UserMedication {
  return {
    medicationId: medication.id,
    wkLexiDocumentId: medication.wkLexiDocumentId,
    name: medication.name,
    Medication: medication,
    status: MEDICATION_STATUS_ENABLED,
    doseType: 'as_needed',
    dosage: null,
    notes: null,
    foodInfo: null,
    startDate: null,
    endDate: null,
    schedule: null,
  };
}

/**
 * Notes begin as an empty string here but as null for a medication: test them for being falsy, not
 * for null.
 */
export function createDefaultUserTreatment(regimen: CatalogueRegimen): UserTreatment {
  return {
    treatment_zrve_id: regimen.zrve_id,
    title: regimen.zrve_title,
    subtitle: regimen.zrve_subtitle,
    description: regimen.description,
    Medications: regimen.medications,
    status: MEDICATION_STATUS_ENABLED,
    notes: '',
    startDate: null,
    endDate: null,
  };
}
