import { View } from 'react-native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { useAppTheme } from '#/design/theme';

import type { ContentGraphPage } from './contentGraph';
import { StaticContentItem, type ItemPlace } from './StaticContentItem';

interface Props extends Pick<ItemPlace, 'contentGraph' | 'additionalEventData' | 'recordResourceLoadAttempt'> {
  page: ContentGraphPage;
  defaultMarginHorizontal: number;
}

/** The items of a page. Its view event is logged at each focus of the screen. */
export function StaticContentMainContent({ page, ...place }: Props) {
  const { content = [], fullHeight, viewAnalytics } = page;
  const { colors } = useAppTheme();
  useAnalyticsViewEvent(viewAnalytics?.eventName, { ...viewAnalytics?.eventData, ...place.additionalEventData });

  return (
    <View style={{ backgroundColor: colors.background }}>
      {content.map((item, index) => (
        <StaticContentItem key={`${item.type}-${index}`} item={item} fullHeight={fullHeight} {...place} />
      ))}
    </View>
  );
}
