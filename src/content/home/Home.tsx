import { useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useEffect, useEffectEvent } from 'react';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { MultipleFab } from '#/design/fab/MultipleFab';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { useAppTheme } from '#/design/theme';
import { useTooltipContext } from '#/design/tooltip/tooltipContext';
import { useNavigationStructureRouteParams } from '#/navigation/structure/useNavigationStructure';
import { useNotificationIconStatus } from '#/notifications/historyMessages';

import { DynamicCardPage } from '../pages/DynamicCardPage';
import { ConfirmExitModal } from './ConfirmExitModal';
import { UnifiedHomeSkeletonState } from './skeletons';
import { useHomeComponentOrder } from './useHomeComponentOrder';

/** Where a signed-in user lands. */
export function Home() {
  const { data: content, isPending, isLoadingError, refetch } = useHomeComponentOrder();
  const { hideFAB } = useNavigationStructureRouteParams('Home');
  const { colors } = useAppTheme();
  const isPageDrawn = useDeferredValue(true, false);
  useAnalyticsViewEvent('Home--View');
  useNotificationsTooltip();

  if (isPending) return <UnifiedHomeSkeletonState />;
  if (isLoadingError) return <PageLoadErrorState retry={refetch} />;
  return (
    <>
      <DynamicCardPage
        screenRenderType="cardPageFlatList"
        testID="HomePage"
        content={content}
        backgroundColor={colors.borderColorOnSurface}
        disableTopPadding
        disableHorizontalPadding
        disableHeaderVerticalMargins
        hasJourneyTracker
        shouldHandleJourneyTrackerAnimation
      />
      {/* Nobody needs these in the first moment. After the page: of two that answer the back key, the later one is asked first. */}
      {isPageDrawn ? (
        <>
          <MultipleFab hideFAB={hideFAB === true} />
          <ConfirmExitModal modalTitle="Exit Zorvane?" confirmButtonText="Exit" cancelButtonText="Cancel" dismissable />
        </>
      ) : null}
    </>
  );
}

/** Points at the bell the first time that something unread waits there. The tooltip remembers that it was seen. */
function useNotificationsTooltip() {
  const isFocused = useIsFocused();
  const { showNotificationsIconBadge } = useNotificationIconStatus();
  const { setVisibleTooltipKey } = useTooltipContext();
  const showTooltip = useEffectEvent(() => setVisibleTooltipKey('notificationIconTooltip'));

  useEffect(() => {
    if (!isFocused || !showNotificationsIconBadge) return undefined;
    let isCurrent = true;
    void AppAsyncStorage.getBoolean(APP_STORAGE_KEYS.hasViewedNotificationIconTooltip).then((hasViewed) => {
      if (isCurrent && !hasViewed) showTooltip();
    });
    return () => {
      isCurrent = false;
    };
  }, [isFocused, showNotificationsIconBadge]);
}
