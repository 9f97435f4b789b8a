import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { useUserProfile } from '#/user/useUserProfile';

import { TitleRow } from '../cards/TitleRow';
import { makeTestID, SurfaceWrapper, type SectionPlace } from './sectionFrame';

interface Props extends SectionPlace {
  analyticsInfo?: AnalyticsInfo;
  testID?: string;
}

/** Greets the user. */
export function Welcome({ analyticsInfo, isFirst, isLast, isInCluster = false, testID = 'Welcome' }: Props) {
  const { firstName, first_name } = useUserProfile();
  const name = firstName || first_name;
  const greeting = <TitleRow isFirst title={name ? `Hi, ${name}` : 'Welcome'} />;
  if (isInCluster) return greeting;

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <SurfaceWrapper isFirstOnPage={isFirst} isLastOnPage={isLast} testID={makeTestID(testID, 'ContentView')}>
        {greeting}
      </SurfaceWrapper>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}
