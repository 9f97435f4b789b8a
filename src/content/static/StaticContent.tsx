import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, type ReactElement, type ReactNode } from 'react';

import { DefaultError } from '#/design/feedback/DefaultError';
import { ActivityIndicator } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { safeTarget } from '#/navigation/actions/serverNavigation';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import type { ContentGraph } from './contentGraph';
import { staticContentParams, type StaticContentRouteParams } from './routeParams';
import { StaticContentPage } from './StaticContentPage';
import { StaticContentStandardPageWrapper } from './StaticContentStandardPageWrapper';
import { usePageArrival } from './usePageArrival';
import { useStaticContent } from './useStaticContent';
import { useSubpageNavigation } from './useSubpageNavigation';

interface Props {
  /** Wins over all that the route asks for. */
  contentGraph?: ContentGraph;
  testID?: string;
  /** In place of the page's own footer. */
  customFooter?: ReactElement;
  topChildren?: ReactNode;
}

/** Shows a page that the server, or the opener, has written. */
export function StaticContent({ contentGraph: ownGraph, testID = 'StaticContent', customFooter, topChildren }: Props) {
  const { params } = useAppRoute<StaticContentRouteParams>();
  const route = staticContentParams(params) ?? {};
  const { endpoint, contentGraph, page, isLoading, isError, refetch } = useStaticContent(route, ownGraph);
  const { isWaitingForSubpageNavigation } = useSubpageNavigation({
    endpointFromRoute: endpoint,
    initialSubpage: route.initialSubpage,
    contentGraph,
    contentLoading: isLoading,
    adLocation: route.ad_location,
  });
  const handleNavBack = useBackAction(params.backAction);
  usePageArrival(page);
  useGoOnWithoutPage(route.isOnboarding === true && isError && !page);

  const frame = { testID, handleNavBack, backIcon: route.backIcon, forceUserForward: route.forceUserForward };
  const { colors } = useAppTheme();
  if (isLoading || isWaitingForSubpageNavigation) {
    return (
      <StaticContentStandardPageWrapper {...frame} disableScroll>
        <ActivityIndicator size="large" color={colors.primary} style={FILL} />
      </StaticContentStandardPageWrapper>
    );
  }
  if (!page) {
    return (
      <StaticContentStandardPageWrapper {...frame} disableScroll forceUserForward={false}>
        <DefaultError
          retry={refetch}
          message={isError ? undefined : "We're sorry. The page could not be loaded.\nPlease try again later."}
          retryButtonTestID="StaticContentRetryTestID"
        />
      </StaticContentStandardPageWrapper>
    );
  }
  return (
    <StaticContentPage
      key={endpoint}
      frame={frame}
      page={page}
      contentGraph={contentGraph}
      cancelAction={route.cancelAction}
      additionalHeaderProperties={route.additionalHeaderProperties}
      adLocation={route.ad_location}
      topChildren={route.topChildren ?? topChildren}
      customFooter={customFooter}
    />
  );
}

/** Through the app's own navigation, which also finds screens inside the tabs. */
function useBackAction(backAction: StaticContentRouteParams['backAction'] | undefined) {
  const navigation = useNavigation();

  return () => {
    if (!backAction) return navigation.goBack();
    const state = navigation.getState();
    const action = typeof backAction === 'function' ? state && backAction(state) : backAction;
    if (action) void navigationService.navigateWithAction(safeTarget(action));
  };
}

/** Someone who is new can do without an introduction that failed to load. */
function useGoOnWithoutPage(isNeeded: boolean) {
  const { navigate } = useNavigation();
  useFocusEffect(
    useCallback(() => {
      if (isNeeded) navigate('CancerIntroNavigationLoader');
    }, [isNeeded, navigate]),
  );
}

const FILL = { flex: 1 };
