import { useEffect } from 'react';

import { trackError } from '#/analytics/errors';
import { queryClient, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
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

/** An event may come with several pages, and by itself: what was read last holds. */
type Page = GetTimelineResponse & { readAt: number };

export function useInfiniteTimeline({ initialTimestamp, initialEventId }: Start = {}) {
  const timeline = useInfiniteQuery({
    queryKey: ['timeline'],
    queryFn: async ({ pageParam }): Promise<Page> => {
      const start = { direction: 'around', timestamp: initialTimestamp ?? new Date().toISOString(), eventId: initialEventId } as const;
      return { ...(await timelineService.getTimeline(pageParam ?? start)), readAt: Date.now() };
    },
    initialPageParam: undefined as PageParam,
    getPreviousPageParam: ({ events }: Page) => pageBeside(events[0], 'before'),
    getNextPageParam: ({ events }: Page, _pages, pageParam: PageParam) =>
      // A stale timeline is fetched again from its first page on. Where the oldest event has been reached, that one is empty.
      events.length === 0 && pageParam?.direction === 'before'
        ? { ...pageParam, direction: 'around' as const }
        : pageBeside(events.at(-1), 'after'),
    staleTime: STALE_AFTER,
    gcTime: KEPT_FOR,
    refetchOnWindowFocus: false,
  });

  const pages = timeline.data?.pages;
  useEffect(() => keepEvents(pages), [pages]);
  return { ...timeline, events: mergePages(pages) };
}

function pageBeside(event: TimelineEvent | undefined, direction: 'before' | 'after'): PageParam {
  return event && { direction, timestamp: event.date ?? undefined, eventId: event.id };
}

/** An event that comes twice keeps its first place. */
function mergePages(pages: Page[] = []): TimelineEvent[] {
  const byAge = [...pages].sort((one, other) => one.readAt - other.readAt);
  const latest = new Map(byAge.flatMap(({ events }) => events).map((event) => [event.id, event]));
  const ids = new Set(pages.flatMap(({ events }) => events).map(({ id }) => id));
  return [...ids].flatMap((id) => latest.get(id) ?? []);
}

function keepEvents(pages: Page[] = []): void {
  queryClient.setQueryDefaults(['timelineEvent'], { gcTime: KEPT_FOR });
  for (const { events, readAt } of pages) {
    for (const event of events) {
      const key: AppQueryKeys = ['timelineEvent', event.id];
      const keptSince = queryClient.getQueryState(key)?.dataUpdatedAt ?? 0;
      if (keptSince < readAt) setQueryData(key, event, { updatedAt: readAt });
    }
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
