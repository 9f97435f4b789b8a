import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { readFlowParams, type FlowParams } from '../flow/flowParams';
import { useMedicationFlowPage, type MedicationFlowStart } from '../flow/medicationFlowContext';
import { useSaveMedication } from '../flow/useSaveMedication';
import { refreshAfterMedicationChange } from '../refetchMedications';

/**
 * What both summaries do with the flow. Opened with a mode, a summary begins the flow itself. Without one it stands at the
 * end of the steps of a new record, which from then on lead back to it.
 */
export function useSummary(type: 'medication' | 'treatment') {
  const { params } = useAppRoute();
  const { mode: ownMode, source = 'medication-tracker', cancelAction } = readFlowParams(params) ?? {};
  const flow = useMedicationFlowPage();
  const { startFlow, setMode, setIsLoading, resetFlow } = flow;
  const saveMedication = useSaveMedication();
  const { goBack, isFocused } = useNavigation();
  const [error, setError] = useState<string | null>(null);
  const isBusy = useRef(false);

  // Before anything is drawn: there may still be another flow.
  useLayoutEffect(() => {
    const start = startFrom(type, readFlowParams(params) ?? {});
    if (start) startFlow(start);
  }, [type, params, startFlow]);

  const isEndOfSteps = !ownMode && flow.type === type && flow.mode === 'add';
  useEffect(() => {
    if (isEndOfSteps) setMode('add-edit');
  }, [isEndOfSteps, setMode]);

  /** Once however often people tap. */
  async function whileBusy(work: () => Promise<unknown>, failure: { report: string; text: string }): Promise<void> {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsLoading(true);
    try {
      await work();
    } catch (cause) {
      trackError(new Error(failure.report, { cause }));
      setError(failure.text);
    }
    setIsLoading(false);
    isBusy.current = false;
  }

  return {
    ...flow,
    source,
    cancelAction,
    error,
    setError,
    /** Opened by a link, there may be nothing to show. */
    isMissing: ownMode ? !startFrom(type, readFlowParams(params) ?? {}) : flow.type !== type,
    whileBusy,
    async saveAndLeave(): Promise<void> {
      await saveMedication(flow.formData);
      await refreshAfterMedicationChange();
      // The journey may have led on.
      if (!isFocused()) return;
      resetFlow();
      await navigationService.navigateWithAction('Medications');
    },
    leaveBackwards(): void {
      goBack();
      resetFlow();
    },
  };
}

function startFrom(
  type: 'medication' | 'treatment',
  { mode, source = 'medication-tracker', userMedication, userTreatment, cancelAction }: FlowParams,
): MedicationFlowStart | undefined {
  const record = type === 'medication' ? userMedication : userTreatment;
  // A record that isn't stored can't be edited.
  if (!mode || !record || (mode === 'edit' && record.id === undefined)) return undefined;
  const data =
    type === 'medication'
      ? { type, userMedication, medication: userMedication?.Medication }
      : { type, userTreatment };
  return { mode, source, data, cancelAction };
}
