import {
  type BottomTabBarButtonProps,
  type BottomTabNavigationOptions,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { useEffect } from 'react';
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { enableScreens, screensEnabled } from 'react-native-screens';

import { trackError } from '#/analytics/errors';
import { logBottomTabBarClickEvent } from '#/analytics/events';
import { refetchFailedQueries } from '#/base/queries/queryClient';
import { TAB_ICONS } from '#/design/icons/tabIcons';
import { HeaderTitle } from '#/design/page/HeaderTitle';
import { COLORS } from '#/design/tokens/colors';
import { BOTTOM_TAB_NAMES, BOTTOM_TABS } from '#/navigation/routeTables';
import type { BottomTabName } from '#/navigation/routeTypes';
import type { NavigationStructure } from '#/navigation/structure/navigationStructureService';
import { getRouteParamFromNavigationStructure, useNavigationStructure } from '#/navigation/structure/useNavigationStructure';
import { TopRightTabBarIcon } from '#/notifications/TopRightTabBarIcon';
import { ProfileIcon } from '#/profile/menu/ProfileIcon';

import { lazyScreen } from './lazyScreen';
import { preloadTabs } from './preloading';
import { propsToMaybeScreens, type ScreenEntry } from './registerScreens';
import { keepTabAsLeft } from './rootRouter';
import { BOTTOM_TAB_SCREENS } from './routes';

const Tabs = createBottomTabNavigator();
// Browsers too take the tabs that aren't shown out of reach, with their headers.
if (!screensEnabled()) enableScreens();

const TAB_BAR_HEIGHT = 60;
/** Home comes first. */
const PREFETCH_DELAY = 1000;

export function BottomTabNavigator() {
  const structure = useNavigationStructure();
  const { bottom } = useSafeAreaInsets();

  useEffect(() => {
    const timer = setTimeout(() => {
      preloadTabs();
      void import('./prefetchData').then(({ prefetchData }) => prefetchData(), trackError);
    }, PREFETCH_DELAY);
    return () => clearTimeout(timer);
  }, []);

  const entries = BOTTOM_TAB_NAMES.map((name) => tabEntry(name, structure));
  const tabs = propsToMaybeScreens(structure, Tabs, entries);
  if (tabs.length === 0) return <HomeAlone />;

  const isBarHidden = tabs.length === 1 || structure?.BottomTabNavigator?.hide;
  const barSize = { height: TAB_BAR_HEIGHT + bottom, paddingBottom: bottom };
  return (
    <Tabs.Navigator
      screenOptions={{ ...SCREEN_OPTIONS, tabBarStyle: isBarHidden ? styles.hidden : [styles.bar, barSize] }}
      screenListeners={{ focus: () => void refetchFailedQueries() }}
      UNSTABLE_router={keepTabAsLeft}
    >
      {tabs}
    </Tabs.Navigator>
  );
}

/** What is left when the server hides every tab. */
function HomeAlone() {
  return (
    <Tabs.Navigator screenOptions={{ headerShown: false, tabBarStyle: styles.hidden }}>
      <Tabs.Screen name="Home" component={lazyScreen(BOTTOM_TAB_SCREENS.Home.load)} />
    </Tabs.Navigator>
  );
}

const SCREEN_OPTIONS: BottomTabNavigationOptions = {
  headerLeft: ProfileIcon,
  headerTitleAlign: 'center',
  headerTitleAllowFontScaling: false,
  tabBarAllowFontScaling: false,
  tabBarActiveTintColor: COLORS.BRAND,
  tabBarInactiveTintColor: COLORS.BLACK_60,
  tabBarLabelPosition: 'below-icon',
};

function tabEntry(
  name: BottomTabName,
  structure: NavigationStructure | null | undefined,
): ScreenEntry<BottomTabNavigationOptions> {
  const { label } = BOTTOM_TABS[name];
  const Icon = TAB_ICONS[name];
  const options: BottomTabNavigationOptions = {
    tabBarLabel: label,
    tabBarIcon: ({ focused }) => <Icon focused={focused} />,
    tabBarButton: (props) => <TabBarButton {...props} tabLabel={label} />,
    headerTitle: name === 'ActivityFeedsTopNavigator' ? 'Communities' : label,
  };
  if (name === 'Home') {
    options.headerTitle = HeaderTitle;
    const { hideNotificationBell } = getRouteParamFromNavigationStructure(structure, name);
    if (!hideNotificationBell) options.headerRight = TopRightTabBarIcon;
  }
  return { ...BOTTOM_TAB_SCREENS[name], name, options };
}

function TabBarButton({ tabLabel, onPressIn, ...button }: BottomTabBarButtonProps & { tabLabel: string }) {
  const pressIn = (event: GestureResponderEvent) => {
    onPressIn?.(event);
    logBottomTabBarClickEvent(tabLabel);
  };
  return <PlatformPressable {...button} onPressIn={pressIn} />;
}

const styles = StyleSheet.create({
  bar: { backgroundColor: 'white', borderTopWidth: 1, borderTopColor: COLORS.BLACK_12 },
  hidden: { display: 'none' },
});
