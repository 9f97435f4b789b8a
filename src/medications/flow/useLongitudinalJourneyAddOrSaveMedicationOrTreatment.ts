import { useSendOnce } from '#/base/api/useSendOnce';
import { displayToastAsync } from '#/design/toast/toastService';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import type { LongitudinalJourneyStateResponse } from '#/journeys/longitudinal/types';
import { keepState, useJourneyChange } from '#/journeys/longitudinal/useLongitudinalJourney';

import type { Stored, UserMedication, UserMedicationWithScheduling, UserTreatment } from '../userMedication';
import { userMedicationsService } from '../userMedicationsService';
import { userTreatmentsService } from '../userTreatmentsService';

/**
 * Stores what the user takes as a step of the journey, and tells them so. A failure rejects. Whoever calls reads the lists
 * again.
 */
export function useLongitudinalJourneyAddOrSaveMedicationOrTreatment() {
  const sendOnce = useSendOnce();
  const changes = {
    addMedication: useJourneyChange(async (body: UserMedicationWithScheduling) => {
      let newState: LongitudinalJourneyStateResponse | undefined;
      const send = async () => {
        const answer = await longitudinalJourneyService.addUserMedication(body);
        newState = answer.newState;
        return answer.userMedication;
      };
      const userMedication = await sendOnce(send, userMedicationsService.searchFor(body.userMedication));
      return showMedication(userMedication, newState);
    }),
    saveMedication: useJourneyChange(async (body: UserMedicationWithScheduling<Stored<UserMedication>>) => {
      const { userMedication, newState } = await longitudinalJourneyService.saveUserMedication(body);
      return showMedication(userMedication, newState);
    }),
    addTreatment: useJourneyChange(async (regimen: UserTreatment) => {
      let newState: LongitudinalJourneyStateResponse | undefined;
      const send = async () => {
        const answer = await longitudinalJourneyService.addUserTreatment(regimen);
        newState = answer.newState;
        return answer.userTreatment;
      };
      const userTreatment = await sendOnce(send, userTreatmentsService.searchFor(regimen));
      return showTreatment(userTreatment, newState);
    }),
    saveTreatment: useJourneyChange(async (regimen: Stored<UserTreatment>) => {
      const { userTreatment, newState } = await longitudinalJourneyService.saveUserTreatment(regimen);
      return showTreatment(userTreatment, newState);
    }),
  };
  return {
    isLoading: Object.values(changes).some(({ isLoading }) => isLoading),
    addMedication: changes.addMedication.mutateAsync,
    saveMedication: changes.saveMedication.mutateAsync,
    addTreatment: changes.addTreatment.mutateAsync,
    saveTreatment: changes.saveTreatment.mutateAsync,
  };
}

type NewState = LongitudinalJourneyStateResponse | undefined;

async function showMedication(userMedication: Stored<UserMedication>, newState: NewState) {
  void displayToastAsync(`${userMedication.name} has been added to medication details`);
  return { userMedication, newState: await showState(newState) };
}

async function showTreatment(userTreatment: Stored<UserTreatment>, newState: NewState) {
  void displayToastAsync('The regimen has been added to medication details');
  return { userTreatment, newState: await showState(newState) };
}

/** A record that an earlier try has stored comes without the journey's answer. */
function showState(answered: NewState): Promise<LongitudinalJourneyStateResponse> {
  if (answered) return keepState(answered);
  return longitudinalJourneyService.getState().then((newState) => keepState(newState), () => ({}));
}
