import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, type RefObject } from 'react';
import type { FlatList } from 'react-native';

import { motionDuration } from '#/design/motion';

import type { TimelineEvent } from '../timelineEvent';

/** An event by its id, or a row by its place. */
export interface AutoScrollTarget {
  type: 'id' | 'index';
  value: number;
}

const RETRIES = 10;
const RETRY_DELAY_MS = 100;

/** Longer than the list takes to arrive. What came in front of it meanwhile would stop it on its way. */
const SCROLL_TIME_MS = 800;

interface Options {
  autoScrollTo?: AutoScrollTarget;
  timelineEvents: readonly TimelineEvent[];
  list: RefObject<FlatList<TimelineEvent> | null>;
  layoutReady: boolean;
  heightsByEventId: ReadonlyMap<number, number>;
  hasHeaderComponent: boolean;
  /** Absent until it has been measured. */
  listHeaderComponentHeight?: number;
}

/**
 * Scrolls once to the target, as soon as it is known where it stands. Gives whether that scroll can still come: a target
 * may never be loaded, and a height may never be told.
 */
export function useAutoScrollToEffect({
  autoScrollTo,
  timelineEvents,
  list,
  layoutReady,
  heightsByEventId,
  ...header
}: Options) {
  const isFocused = useIsFocused();
  const key = autoScrollTo ? JSON.stringify(autoScrollTo) : null;
  const [lastAutoScrollToKey, setLastAutoScrollToKey] = useState<string | null>(null);
  const [arrivedAt, setArrivedAt] = useState<string | null>(null);
  const [attempts, setAttempts] = useState({ key, count: 0 });
  const retryCount = attempts.key === key ? attempts.count : 0;

  const index = findTargetIndex(autoScrollTo, timelineEvents);
  const isWanted = key !== null && key !== lastAutoScrollToKey && index >= 0;
  const offset = isWanted ? offsetOf(index, timelineEvents, heightsByEventId, header) : undefined;

  useEffect(() => {
    if (!isWanted || !isFocused || !layoutReady || (offset === undefined && retryCount >= RETRIES)) return undefined;
    const attempt = setTimeout(
      () => {
        if (offset === undefined) return setAttempts({ key, count: retryCount + 1 });
        list.current?.scrollToOffset({ offset, animated: motionDuration(SCROLL_TIME_MS) > 0 });
        setLastAutoScrollToKey(key);
      },
      offset === undefined ? RETRY_DELAY_MS : 0,
    );
    return () => clearTimeout(attempt);
  }, [isWanted, isFocused, layoutReady, offset, retryCount, key, list]);

  useEffect(() => {
    const arrival = setTimeout(() => setArrivedAt(lastAutoScrollToKey), SCROLL_TIME_MS);
    return () => clearTimeout(arrival);
  }, [lastAutoScrollToKey]);

  const isUnderWay = lastAutoScrollToKey !== arrivedAt;
  return { targetIndex: isWanted ? index : -1, isScrollPending: isUnderWay || (isWanted && retryCount < RETRIES) };
}

function findTargetIndex(target: AutoScrollTarget | undefined, events: readonly TimelineEvent[]): number {
  if (!target) return -1;
  if (target.type === 'id') return events.findIndex(({ id }) => id === target.value);
  return events[target.value] ? target.value : -1;
}

/** Nothing while the height of anything above is missing. */
function offsetOf(
  index: number,
  events: readonly TimelineEvent[],
  heights: ReadonlyMap<number, number>,
  { hasHeaderComponent, listHeaderComponentHeight }: Pick<Options, 'hasHeaderComponent' | 'listHeaderComponentHeight'>,
): number | undefined {
  if (hasHeaderComponent && listHeaderComponentHeight === undefined) return undefined;
  const above = events.slice(0, index).map(({ id }) => heights.get(id) ?? 0);
  if (above.includes(0)) return undefined;
  return above.reduce((sum, height) => sum + height, listHeaderComponentHeight ?? 0);
}
