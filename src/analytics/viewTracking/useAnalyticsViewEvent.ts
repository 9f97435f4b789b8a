import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';

/** Logs the event at each focus of the calling screen, and again when it changes in value while the screen has focus. */
export function useAnalyticsViewEvent(eventName?: string, eventData?: EventData): void {
  const dataText = JSON.stringify(eventData);
  useFocusEffect(
    useCallback(() => {
      if (eventName) logAnalyticsEvent(eventName, dataText ? JSON.parse(dataText) : undefined);
    }, [eventName, dataText]),
  );
}
