import { useFocusEffect } from '@react-navigation/native';
import { useMutation } from '@tanstack/react-query';
import { useCallback, useEffect } from 'react';

import { identityGuard } from '#/base/api/identityEpoch';
import { invalidateQueries, queryClient, refetchQueries, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { MINUTE_MILLIS, SECOND_MILLIS } from '#/base/time';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { getCurrentRoute } from '#/navigation/currentRoute';
import { navigationService } from '#/navigation/navigationService';

import { longitudinalJourneyService } from './longitudinalJourneyService';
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

/** The whole state, for those who need several things of it. */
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
  useFocusEffect(useCallback(() => restartOnVisit(summaryPageSectionKey), [summaryPageSectionKey]));
}

/** The screen that has last asked for a restart, by the key of the journey's state. */
const visits = new Map<string | undefined, string | undefined>();

/** A tracker and the ring in the header above it come to the front together: one restart serves both. */
function restartOnVisit(summaryPageSectionKey: string | undefined): () => void {
  const screen = getCurrentRoute()?.key;
  const known = visits.get(summaryPageSectionKey);
  const isSameVisit = visits.has(summaryPageSectionKey) && (known === undefined || known === screen);
  visits.set(summaryPageSectionKey, screen);
  if (screen === undefined) nameVisitOnceDrawn(summaryPageSectionKey);
  // A restart that fails has no consequence but an older state.
  if (!isSameVisit) restart(summaryPageSectionKey).catch(() => {});
  return () => {
    // The next screen may have come to the front before this one has left it.
    if (visits.get(summaryPageSectionKey) !== getCurrentRoute()?.key) visits.delete(summaryPageSectionKey);
  };
}

/** The first screen of all has no name yet when it comes to the front. */
function nameVisitOnceDrawn(summaryPageSectionKey: string | undefined): void {
  const { navigationRef } = navigationService;
  const stopListening = navigationRef.addListener(navigationRef.isReady() ? 'state' : 'ready', () => {
    stopListening();
    if (visits.has(summaryPageSectionKey)) visits.set(summaryPageSectionKey, getCurrentRoute()?.key);
  });
}

async function restart(summaryPageSectionKey?: string): Promise<LongitudinalJourneyStateResponse> {
  const isSamePerson = identityGuard();
  try {
    const response = await keepState(await longitudinalJourneyService.restart(summaryPageSectionKey), summaryPageSectionKey);
    void refetchQueries(['personalInfo']);
    void refetchQueries(['clinicalDetails']);
    return response;
  } catch (error) {
    if (isSamePerson()) void invalidateQueries(stateKey(summaryPageSectionKey), { exact: true });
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

/** A change that the server answers with. When it fails, the state is read again. */
export function useJourneyChange<Sent = void, Answer = unknown>(mutationFn: (sent: Sent) => Promise<Answer>) {
  const { data, isIdle, isPending, mutate, mutateAsync } = useMutation({
    mutationFn,
    onError: () => void invalidateQueries([LONGITUDINAL_JOURNEY_STATE_QUERY_KEY]),
  });
  return { data, isIdle, isLoading: isPending, mutate, mutateAsync };
}

export async function keepState(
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
