/** Where a request for medical records begins. */
export function useMedicalRecordInitialScreen(_skipOptionSelect = false): 'MedicalRecordOptionSelect' | 'BasicInfo' {
  return 'BasicInfo';
}
