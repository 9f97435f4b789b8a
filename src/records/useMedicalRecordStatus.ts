/** "authorized": requested, and not there yet. */
export type MedicalRecordStatus = 'processed' | 'authorized' | 'unauthorized';

export function useMedicalRecordStatus(): MedicalRecordStatus {
  return 'unauthorized';
}
