import { useFocusEffect } from '@react-navigation/native';
import { useMutation } from '@tanstack/react-query';
import { useCallback, useEffect } from 'react';

import { invalidateQueries, queryClient, refetchQueries, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { MINUTE_MILLIS, SECOND_MILLIS } from '#/base/time';
import { displayToastAsync } from '#/design/toast/toastService';
import type { UserTreatment } from '#/medications/userMedication';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import {
  longitudinalJourneyService,
  type StoredMedication,
  type StoredTreatment,
  type UserMedicationWithScheduling,
} from './longitudinalJourneyService';
import { findNextAction, reportMissingState } from './nextAction';
import type { LongitudinalJourneySection, LongitudinalJourneyState, LongitudinalJourneyStateResponse } from './types';

/*
 * The journey's state as the server last told it. The pages that sum a section up have a state of their own: they pass
 * the section's key last, everybody else leaves it out. Every change goes through a hook from here, whose answer
 * refreshes what the others show. When one fails, the state is read again while the caller goes on.
 */

export const LONGITUDINAL_JOURNEY_STATE_QUERY_KEY = 'longitudinalJourney';

export function useLongitudinalJourney(summaryPageSectionKey?: string) {
  return useQuery(stateKey(summaryPageSectionKey), () => longitudinalJourneyService.getState(summaryPageSectionKey), {
    staleTime: 5 * MINUTE_MILLIS,
    cacheTime: 100 * SECOND_MILLIS,
  });
}

/** Empty while it loads. Nothing when it can't be had, as in the hooks below. */
export function useLongitudinalJourneySequence(summaryPageSectionKey?: string): LongitudinalJourneySection[] | undefined {
  const { state, isLoading } = useLongitudinalJourneyState(summaryPageSectionKey);
  return isLoading ? [] : state?.sequence;
}

export function useLongitudinalJourneySection(
  sectionKey: string,
  summaryPageSectionKey?: string,
): LongitudinalJourneySection | undefined {
  return findSection(useLongitudinalJourneyState(summaryPageSectionKey).state, sectionKey);
}

/** How much of the section, or of the whole journey, is done, in percent. */
export function useLongitudinalJourneyProgress(sectionKey?: string, summaryPageSectionKey?: string): number | undefined {
  const { state } = useLongitudinalJourneyState(summaryPageSectionKey);
  return (sectionKey ? findSection(state, sectionKey) : state)?.progress;
}

export function useLongitudinalJourneyNextAction(
  sectionKey?: string,
  summaryPageSectionKey?: string,
): DataDrivenAction | undefined {
  const { state, isLoading } = useLongitudinalJourneyState(summaryPageSectionKey);
  const isMissing = !isLoading && !state;
  useEffect(() => {
    if (isMissing) reportMissingState(sectionKey);
  }, [isMissing, sectionKey]);
  return isLoading ? undefined : findNextAction(state, sectionKey);
}

/** For those who need several things of it. */
export function useLongitudinalJourneyState(summaryPageSectionKey?: string) {
  const { data, isPending } = useLongitudinalJourney(summaryPageSectionKey);
  return { state: data?.result?.value, isLoading: isPending };
}

export function useLongitudinalJourneyRestart(summaryPageSectionKey?: string) {
  const { isPending, mutateAsync } = useMutation({
    mutationFn: () => restart(summaryPageSectionKey),
  });
  return { isLoading: isPending, mutateAsync };
}

/** Restarts the journey each time that the calling screen comes to the front. */
export function useLongitudinalJourneyRestartOnFocusEffect(summaryPageSectionKey?: string): void {
  useFocusEffect(useCallback(() => restartWhileInFront(summaryPageSectionKey), [summaryPageSectionKey]));
}

/** How many of those that have asked for a restart are still in front, by the key of the state. */
const inFront = new Map<string | undefined, number>();

/** A tracker and the ring in the header above it come to the front together: one restart serves both. */
function restartWhileInFront(summaryPageSectionKey: string | undefined): () => void {
  const count = (change: number) => {
    const total = (inFront.get(summaryPageSectionKey) ?? 0) + change;
    inFront.set(summaryPageSectionKey, total);
    return total;
  };
  // A restart that fails has no consequence but an older state.
  if (count(1) === 1) restart(summaryPageSectionKey).catch(() => {});
  return () => void count(-1);
}

async function restart(summaryPageSectionKey?: string): Promise<LongitudinalJourneyStateResponse> {
  try {
    const response = await keepState(await longitudinalJourneyService.restart(summaryPageSectionKey), summaryPageSectionKey);
    void refetchQueries(['personalInfo']);
    void refetchQueries(['clinicalDetails']);
    return response;
  } catch (error) {
    void invalidateQueries(stateKey(summaryPageSectionKey), { exact: true });
    throw error;
  }
}

/** Without a step there is nothing to save: the run resolves with nothing. */
export function useLongitudinalJourneySaveAnswer(stepKey?: string) {
  const { isLoading, mutate, mutateAsync } = useJourneyChange(async (answer: unknown) => {
    if (!stepKey) return undefined;
    const response = await keepState(await longitudinalJourneyService.saveAnswer({ stepKey, answer }));
    void refetchQueries(['userProfile']);
    return response;
  });
  return { isLoading, mutate, mutateAsync };
}

export function useLongitudinalJourneyVisitStep(stepKey?: string) {
  const { isLoading, mutateAsync } = useJourneyChange(async () =>
    keepState(await longitudinalJourneyService.visitStep(stepKey)),
  );
  return { isLoading, mutateAsync };
}

export function useLongitudinalJourneyVisitSection(stepKey?: string, sectionKey?: string) {
  const { isLoading, mutateAsync } = useJourneyChange(async () =>
    keepState(await longitudinalJourneyService.visitSection({ stepKey, sectionKey })),
  );
  return { isLoading, mutateAsync };
}

/** Tells that a step was seen, or with `sectionCompletion` that its section is done. Needs both keys to send anything. */
export function useLongitudinalJourneyVisitStepOrSection(stepKey?: string, sectionKey?: string, sectionCompletion = false) {
  return useJourneyChange(async () => {
    if (!stepKey || !sectionKey) return undefined;
    return keepState(
      sectionCompletion
        ? await longitudinalJourneyService.visitSection({ stepKey, sectionKey })
        : await longitudinalJourneyService.visitStep(stepKey),
    );
  });
}

/** Stores what the user takes, as a step of the journey, and tells them so. */
export function useLongitudinalJourneyAddOrSaveMedicationOrTreatment() {
  const service = longitudinalJourneyService;
  const changes = {
    addMedication: useJourneyChange(async (body: UserMedicationWithScheduling) =>
      showStoredMedication(await service.addUserMedication(body)),
    ),
    saveMedication: useJourneyChange(async (body: UserMedicationWithScheduling) =>
      showStoredMedication(await service.saveUserMedication(body)),
    ),
    addTreatment: useJourneyChange(async (body: UserTreatment) => showStoredTreatment(await service.addUserTreatment(body))),
    saveTreatment: useJourneyChange(async (body: UserTreatment) =>
      showStoredTreatment(await service.saveUserTreatment(body)),
    ),
  };
  return {
    isLoading: Object.values(changes).some(({ isLoading }) => isLoading),
    addMedication: changes.addMedication.mutateAsync,
    saveMedication: changes.saveMedication.mutateAsync,
    addTreatment: changes.addTreatment.mutateAsync,
    saveTreatment: changes.saveTreatment.mutateAsync,
  };
}

async function showStoredMedication(stored: StoredMedication): Promise<StoredMedication> {
  await keepState(stored.newState);
  await displayToastAsync(`${stored.userMedication.name} has been added to medication details`);
  await refetchQueries(['userMedications']);
  return stored;
}

async function showStoredTreatment(stored: StoredTreatment): Promise<StoredTreatment> {
  await keepState(stored.newState);
  await displayToastAsync('The regimen has been added to medication details');
  await refetchQueries(['userTreatments']);
  return stored;
}

function useJourneyChange<Sent = void, Answer = unknown>(mutationFn: (sent: Sent) => Promise<Answer>) {
  const { data, isIdle, isPending, mutate, mutateAsync } = useMutation({
    mutationFn,
    onError: () => void invalidateQueries([LONGITUDINAL_JOURNEY_STATE_QUERY_KEY]),
  });
  return { data, isIdle, isLoading: isPending, mutate, mutateAsync };
}

async function keepState(
  response: LongitudinalJourneyStateResponse,
  summaryPageSectionKey?: string,
): Promise<LongitudinalJourneyStateResponse> {
  const queryKey = stateKey(summaryPageSectionKey);
  // A read that is still on its way may tell of the time before the change.
  await queryClient.cancelQueries({ queryKey, exact: true });
  setQueryData(queryKey, response);
  return response;
}

function stateKey(summaryPageSectionKey?: string): AppQueryKeys {
  return summaryPageSectionKey
    ? [LONGITUDINAL_JOURNEY_STATE_QUERY_KEY, summaryPageSectionKey]
    : [LONGITUDINAL_JOURNEY_STATE_QUERY_KEY];
}

function findSection(state: LongitudinalJourneyState | undefined, sectionKey: string) {
  return state?.sequence.find(({ key }) => key === sectionKey);
}
