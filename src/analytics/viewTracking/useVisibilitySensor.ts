import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';

import { logEvent, type EventData } from '#/analytics/events';
import { analyticsEventName, type AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';

/** Logs the record's "View" event at each focus of the calling screen, when the record asks for it. */
export function useVisibilitySensor(analyticsInfo?: AnalyticsInfo | null): void {
  const eventName = analyticsInfo?.trackVisibility ? analyticsEventName(analyticsInfo, 'View') : undefined;
  useAnalyticsViewEvent(eventName, analyticsInfo?.eventData ?? {});
}

export function useVisibilitySensorEvent(eventName?: string, eventData?: EventData): void {
  useAnalyticsViewEvent(eventName, eventData);
}

/** Logs at the first focus only, for as long as the screen stays mounted; also while start-up is still routing. */
export function useVisibilitySensorDeprecated(eventName?: string, eventData?: EventData): void {
  const isSent = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (!eventName || isSent.current) return;
      isSent.current = true;
      logEvent(eventName, eventData);
    }, [eventName, eventData]),
  );
}
