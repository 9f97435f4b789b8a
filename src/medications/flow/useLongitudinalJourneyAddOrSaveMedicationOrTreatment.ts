import { useRef } from 'react';

import { useSendOnce } from '#/base/api/useSendOnce';
import { displayToastAsync } from '#/design/toast/toastService';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import type { LongitudinalJourneyStateResponse } from '#/journeys/longitudinal/types';
import { keepState, useJourneyChange } from '#/journeys/longitudinal/useLongitudinalJourney';

import type { Stored, UserMedication, UserMedicationWithScheduling, UserTreatment } from '../userMedication';
import { userMedicationsService } from '../userMedicationsService';
import type { RecordChange } from '../userRecords';
import { userTreatmentsService } from '../userTreatmentsService';

interface Changed<Item extends { id?: number }> {
  record: Stored<Item>;
  change: RecordChange<Item>;
}

/** Stores what the user takes as a step of the journey, shows it in their lists, and tells them so. A failure rejects. */
export function useLongitudinalJourneyAddOrSaveMedicationOrTreatment() {
  // It comes with the record, but not with one that an earlier try has stored.
  const newState = useRef<LongitudinalJourneyStateResponse>(undefined);
  const sendMedication = useSendOnce({
    ...userMedicationsService.newMedicationsWithScheduling,
    async send(body) {
      const answer = await longitudinalJourneyService.addUserMedication(body);
      newState.current = answer.newState;
      return answer.userMedication;
    },
  });
  const sendTreatment = useSendOnce({
    ...userTreatmentsService.newTreatments,
    async send(regimen) {
      const answer = await longitudinalJourneyService.addUserTreatment(regimen);
      newState.current = answer.newState;
      return answer.userTreatment;
    },
  });
  const changes = {
    addMedication: useJourneyChange(async (body: UserMedicationWithScheduling) => {
      newState.current = undefined;
      return showMedication(await sendMedication(body), newState.current);
    }),
    saveMedication: useJourneyChange(async ({ record, change }: Changed<UserMedication>) => {
      const body = () => userMedicationsService.withChange(record, change);
      const { userMedication, newState } = await longitudinalJourneyService.saveUserMedication(record.id, body);
      return showMedication(userMedication, newState);
    }),
    addTreatment: useJourneyChange(async (regimen: UserTreatment) => {
      newState.current = undefined;
      return showTreatment(await sendTreatment(regimen), newState.current);
    }),
    saveTreatment: useJourneyChange(async ({ record, change }: Changed<UserTreatment>) => {
      const body = () => userTreatmentsService.withChange(record, change);
      const { userTreatment, newState } = await longitudinalJourneyService.saveUserTreatment(record.id, body);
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
  userMedicationsService.showUserMedication(userMedication);
  void displayToastAsync(`${userMedication.name} has been added to medication details`);
  return { userMedication, newState: await showState(newState) };
}

async function showTreatment(userTreatment: Stored<UserTreatment>, newState: NewState) {
  userTreatmentsService.showUserTreatment(userTreatment);
  void displayToastAsync('The regimen has been added to medication details');
  return { userTreatment, newState: await showState(newState) };
}

/** A record that an earlier try has stored comes without the journey's answer. */
function showState(answered: NewState): Promise<LongitudinalJourneyStateResponse> {
  if (answered) return keepState(answered);
  return longitudinalJourneyService.getState().then((newState) => keepState(newState), () => ({}));
}
