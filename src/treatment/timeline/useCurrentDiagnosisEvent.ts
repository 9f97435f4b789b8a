import { setQueryData } from '#/base/queries/queryClient';
import { useQuery } from '#/base/queries/useQuery';
import { SECOND_MILLIS } from '#/base/time';

import type { TimelineEvent } from './timelineEvent';
import { timelineService } from './timelineService';

export function useCurrentDiagnosisEvent() {
  return useQuery<TimelineEvent | null>(['currentDiagnosisEvent'], fetchCurrentDiagnosisEvent, {
    keepPreviousData: true,
    staleTime: 30 * SECOND_MILLIS,
  });
}

/** From the server, for those who need it after a change and have no screen that shows it. */
export async function reloadCurrentDiagnosisEvent(): Promise<TimelineEvent | null> {
  const event = await fetchCurrentDiagnosisEvent();
  setQueryData(['currentDiagnosisEvent'], event);
  return event;
}

/** The event's own page finds it in the cache. */
async function fetchCurrentDiagnosisEvent(): Promise<TimelineEvent | null> {
  const event = await timelineService.getCurrentDiagnosisEvent();
  if (event) setQueryData(['timelineEvent', event.id], event);
  return event;
}
