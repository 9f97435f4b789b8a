import { fieldsOf } from '#/analytics/fieldsOf';

/** Copies the named fields only: what may leave the device in event data. */
function pickerOf<Field extends string>(...fields: Field[]) {
  return (record?: object | null): Record<Field, unknown> => {
    const values = fieldsOf(record);
    return Object.fromEntries(fields.map((field) => [field, values[field]])) as Record<Field, unknown>;
  };
}

export const logSafeUserTreatment = pickerOf('id', 'treatment_zrve_id', 'title', 'status');
export const logSafeUserMedication = pickerOf('id', 'medicationId', 'wkLexiDocumentId', 'name', 'status');
export const logSafeMedicationDose = pickerOf('id', 'user_medication_id', 'name', 'status', 'taken_at', 'skipped_at');
export const logSafeTreatmentDose = pickerOf('user_treatment_id', 'name', 'status', 'taken_at', 'skipped_at');
