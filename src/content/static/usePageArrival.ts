import { useEffect, useEffectEvent } from 'react';

import { useAutoScrollContext } from '#/design/page/autoScroll';
import { useTooltipContext } from '#/design/tooltip/tooltipContext';
import { executeAction } from '#/navigation/actions/executeAction';
import { useActiveTab } from '#/navigation/useActiveTab';

import { contentGraphPage } from './contentGraph';

const ALL_VERSIONS = { requiresVersionGt: '0.0.0' };

/** Prepares what a page wants to happen once the reader leaves it: a hint at the tabs, and a scroll back to its card. */
export function usePageArrival(page?: object): void {
  const { activeBottomTabScreenName } = useActiveTab();
  const { setVisibleTooltipKey, setTooltipOptions } = useTooltipContext();
  const { setAutoScrollTargetId, setOriginRoute, setTargetRoute } = useAutoScrollContext();

  function showWhereToFindIt(text = 'Tap Resources to access the information you just read anytime') {
    void executeAction({ type: 'refetchQueries', payload: { queryKeys: ['resources'] }, ...ALL_VERSIONS });
    setVisibleTooltipKey('bottomTabBarTooltip');
    setTooltipOptions({
      text,
      bottomTabBarLabel: 'Resources',
      onClickAction: { type: 'navigate', payload: { routeName: 'Discover' }, ...ALL_VERSIONS },
    });
  }

  const arrive = useEffectEvent((isReachedFromHome: boolean) => {
    const { onBackTooltipOptions, queueAutoScrollOptions } = contentGraphPage(page) ?? {};
    if (onBackTooltipOptions && isReachedFromHome) showWhereToFindIt(onBackTooltipOptions.text);
    if (queueAutoScrollOptions) {
      setAutoScrollTargetId(queueAutoScrollOptions.autoScrollTargetId);
      setOriginRoute(queueAutoScrollOptions.originRoute);
      setTargetRoute(queueAutoScrollOptions.targetRoute);
    }
  });

  const isReachedFromHome = activeBottomTabScreenName === 'Home';
  useEffect(() => {
    if (page) arrive(isReachedFromHome);
  }, [page, isReachedFromHome]);
}
