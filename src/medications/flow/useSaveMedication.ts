import { useSendOnce } from '#/base/api/useSendOnce';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import type { LongitudinalJourneyStateResponse } from '#/journeys/longitudinal/types';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

import { sendChange } from '../changes';
import { isUserMedication, isUserTreatment, type UserMedication, type UserTreatment } from '../userMedication';
import { userMedicationsService } from '../userMedicationsService';
import { userTreatmentsService } from '../userTreatmentsService';
import { useMedicationFlowContext } from './medicationFlowContext';
import { applyToUserMedication, applyToUserTreatment, type MedicationFlowFormData } from './medicationFlowForm';
import { useLongitudinalJourneyAddOrSaveMedicationOrTreatment } from './useLongitudinalJourneyAddOrSaveMedicationOrTreatment';

/** The person has been told already. */
export class MedicationNotStoredError extends Error {
  override name = 'MedicationNotStoredError';
}

/** Opens what comes next. */
export type GoOn = () => unknown;

/** What has been stored; the journey says where it leads. */
interface Outcome {
  userMedication?: UserMedication;
  userTreatment?: UserTreatment;
  newState?: LongitudinalJourneyStateResponse;
}

/**
 * Gives the function that stores what the flow is about, with the values of a form: a new record is added, a stored one
 * changed. Inside the journey it gives what opens the next step. It rejects when the server has stored nothing.
 */
export function useSaveMedication() {
  const { mode, type, source, userMedication, userTreatment, ...flow } = useMedicationFlowContext();
  const journey = useLongitudinalJourneyAddOrSaveMedicationOrTreatment();
  const sendMedication = useSendOnce(userMedicationsService.newMedicationsWithScheduling);
  const sendTreatment = useSendOnce(userTreatmentsService.newTreatments);
  const isInJourney = source === 'medication-details-flow';
  const isEditing = mode === 'edit';

  return async function saveMedication(form: MedicationFlowFormData): Promise<GoOn | undefined> {
    if (!type) return undefined;
    const record = type === 'medication' ? userMedication : userTreatment;
    if (!record) return undefined;
    flow.keepForm(record, form);
    const isStored = record.id !== undefined;
    if (isStored !== isEditing) return undefined;

    const outcome = await (type === 'medication' ? storeMedication(form) : storeTreatment(form));
    if (!outcome) {
      if (isEditing) flow.restoreForm(record);
      throw new MedicationNotStoredError();
    }
    flow.replaceRecord(record, outcome);
    if (!isInJourney) return undefined;
    const next = getNextActionInSequence(outcome.newState?.result?.value, 'medicationDetails');
    return () => isDataDrivenAction(next) && executeAction(next);
  };

  async function storeMedication(form: MedicationFlowFormData): Promise<Outcome | null> {
    if (!userMedication) return null;
    const body = applyToUserMedication(userMedication, form);
    const { userMedication: sent, scheduling } = body;
    if (isInJourney) {
      return isUserMedication(sent)
        ? sendChange('Sorry, there was an error saving the medication', () =>
            journey.saveMedication({ userMedication: sent, scheduling }),
          )
        : sendChange('Sorry, there was an error adding the medication', () => journey.addMedication(body));
    }
    const stored = isUserMedication(sent)
      ? await userMedicationsService.saveUserMedicationWithScheduling({ userMedication: sent, scheduling })
      : await userMedicationsService.addUserMedication(() => sendMedication(body));
    return stored && { userMedication: stored };
  }

  async function storeTreatment(form: MedicationFlowFormData): Promise<Outcome | null> {
    if (!userTreatment) return null;
    const sent = applyToUserTreatment(userTreatment, form);
    if (isInJourney) {
      return isUserTreatment(sent)
        ? sendChange('Sorry, there was an error saving the regimen', () => journey.saveTreatment(sent))
        : sendChange('Sorry, there was an error adding the regimen', () => journey.addTreatment(sent));
    }
    const stored = isUserTreatment(sent)
      ? await userTreatmentsService.saveUserTreatment(sent)
      : await userTreatmentsService.addUserTreatment(() => sendTreatment(sent));
    return stored && { userTreatment: stored };
  }
}
