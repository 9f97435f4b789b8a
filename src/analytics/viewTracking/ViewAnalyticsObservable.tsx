import type { ReactNode } from 'react';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { analyticsEventName, type AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { VisibilitySensor } from '#/analytics/viewTracking/VisibilitySensor';

interface Props {
  children?: ReactNode;
  eventName?: string;
  eventData?: EventData;
  /** Share of the content's height that must be on screen. */
  viewThresholdRatio?: number;
}

/**
 * Logs the event once at each focus of the screen, when its content comes into sight. An event that was held back during
 * start-up is offered again.
 */
export function ViewAnalyticsObservable({ children, eventName, eventData, viewThresholdRatio }: Props) {
  if (!eventName) return <>{children}</>;
  return (
    <VisibilitySensor
      visibilityThreshold={viewThresholdRatio}
      onChange={(isVisible) => isVisible && logAnalyticsEvent(eventName, eventData)}
    >
      {children}
    </VisibilitySensor>
  );
}

interface WithAnalyticsInfoProps {
  children?: ReactNode;
  analyticsInfo?: AnalyticsInfo | null;
  /** Holds where the record names no share of its own. */
  viewThresholdRatio?: number;
}

export function ViewAnalyticsObservableWithAnalyticsInfo(props: WithAnalyticsInfoProps) {
  const { children, analyticsInfo, viewThresholdRatio } = props;
  if (!analyticsInfo) return <>{children}</>;
  return (
    <ViewAnalyticsObservable
      eventName={analyticsEventName(analyticsInfo, 'View')}
      eventData={analyticsInfo.eventData}
      viewThresholdRatio={analyticsInfo.viewThresholdRatio ?? viewThresholdRatio}
    >
      {children}
    </ViewAnalyticsObservable>
  );
}
