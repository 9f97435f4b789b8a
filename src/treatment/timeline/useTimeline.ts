import { useEffect } from 'react';

import { trackError } from '#/analytics/errors';
import { getQueryData, queryClient, setQueryData } from '#/base/queries/queryClient';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { useInfiniteQuery, useQuery } from '#/base/queries/useQuery';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { DAY_MILLIS, MINUTE_MILLIS } from '#/base/time';

import { refreshTimelineData } from './refreshTimelineData';
import type { TimelineEvent } from './timelineEvent';
import {
  timelineService,
  type GetTimelineQueryParams,
  type GetTimelineResponse,
  type TimelineEventUpdateBody,
} from './timelineService';

/*
 * The timeline grows page by page at both ends. All who show it share the pages, and each event has an entry of its own
 * besides, so that the page of an event opens at once.
 */

const STALE_AFTER = 30 * MINUTE_MILLIS;
const KEPT_FOR = DAY_MILLIS;

interface Start {
  /** ISO 8601; where the first page lies, now when absent. */
  initialTimestamp?: string;
  initialEventId?: number;
}

type PageParam = GetTimelineQueryParams | undefined;

export function useInfiniteTimeline({ initialTimestamp, initialEventId }: Start = {}) {
  const timeline = useInfiniteQuery({
    queryKey: ['timeline'],
    queryFn: ({ pageParam }) =>
      timelineService.getTimeline(
        pageParam ?? {
          direction: 'around',
          timestamp: initialTimestamp ?? new Date().toISOString(),
          eventId: initialEventId,
        },
      ),
    initialPageParam: undefined as PageParam,
    getPreviousPageParam: ({ events }: GetTimelineResponse) => pageBeside(events[0], 'before'),
    getNextPageParam: ({ events }: GetTimelineResponse, _pages, pageParam: PageParam) =>
      // A stale timeline is fetched again from its first page on. Where the oldest event has been reached, that one is empty.
      events.length === 0 && pageParam?.direction === 'before'
        ? { ...pageParam, direction: 'around' as const }
        : pageBeside(events.at(-1), 'after'),
    staleTime: STALE_AFTER,
    gcTime: KEPT_FOR,
    refetchOnWindowFocus: false,
  });

  const events = mergePages(timeline.data?.pages);
  useEffect(() => keepEvents(events), [events]);
  return { ...timeline, events };
}

function pageBeside(event: TimelineEvent | undefined, direction: 'before' | 'after'): PageParam {
  return event && { direction, timestamp: event.date ?? undefined, eventId: event.id };
}

/** An event that comes twice keeps its first place and is as it came last. */
function mergePages(pages: GetTimelineResponse[] = []): TimelineEvent[] {
  return [...new Map(pages.flatMap(({ events }) => events).map((event) => [event.id, event])).values()];
}

function keepEvents(events: TimelineEvent[]): void {
  queryClient.setQueryDefaults(['timelineEvent'], { gcTime: KEPT_FOR });
  for (const event of events) {
    if (getQueryData(['timelineEvent', event.id]) !== event) setQueryData(['timelineEvent', event.id], event);
  }
}

export function useTimelineEvent(eventId: number | undefined) {
  return useQuery<TimelineEvent | null>(['timelineEvent', eventId], () => fetchEvent(eventId), {
    enabled: eventId !== undefined,
    keepPreviousData: true,
    staleTime: STALE_AFTER,
    cacheTime: KEPT_FOR,
    refetchOnWindowFocus: false,
  });
}

async function fetchEvent(eventId: number | undefined): Promise<TimelineEvent | null> {
  if (eventId !== undefined) return timelineService.getTimelineEvent(eventId);
  trackError('useTimelineEvent called without eventId');
  return null;
}

interface Outcome {
  onSuccess?: () => void;
  onError?: (error: Error) => void;
}

/** Once the event is stored, what follows can't fail it any more. */
export function useUpdateTimelineEvent(eventId: number, { onSuccess, onError }: Outcome = {}) {
  return useSyncMutation(
    async (body: TimelineEventUpdateBody) => {
      await timelineService.updateTimelineEvent(eventId, body);
      setQueryData<TimelineEvent | null>(['timelineEvent', eventId], (event) => event && { ...event, ...body });
      await refreshAfterSave([refreshTimelineData()]);
    },
    { onSuccess, onError },
  );
}
