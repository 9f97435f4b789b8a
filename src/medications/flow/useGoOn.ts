import { useNavigation } from '@react-navigation/native';

import { useMedicationFlowPage } from './medicationFlowContext';
import type { MedicationFlowFormData } from './medicationFlowForm';
import { useSaveMedication } from './useSaveMedication';

/**
 * Where a step leads: on to the next one while a medication is being added, else to the summary. What is stored already
 * is saved first, with the step's values, and nobody is taken anywhere when that fails.
 */
export function useGoOn() {
  const { mode, type, formData } = useMedicationFlowPage();
  const saveMedication = useSaveMedication();
  const { navigate, isFocused } = useNavigation();
  const openSummary = () => navigate(type === 'treatment' ? 'TreatmentSummary' : 'MedicationSummary');

  return async (values: Partial<MedicationFlowFormData>, openNextStep = openSummary): Promise<void> => {
    if (mode === 'add') return openNextStep();
    if (mode === 'edit') await saveMedication({ ...formData, ...values });
    if (isFocused()) openSummary();
  };
}
