import {
  createMaterialTopTabNavigator,
  type MaterialTopTabNavigationOptions,
} from '@react-navigation/material-top-tabs';
import { StyleSheet } from 'react-native';

import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';
import type { FallbackRouteName, TopTabName } from '#/navigation/routeTypes';

import { useNavigationStructureScreens } from './registerScreens';
import { keepTabAsLeft } from './rootRouter';
import { TOP_TAB_SCREENS } from './routes';
import { ScreenInFront } from './ScreenInFront';

interface TopTabNavigatorProps {
  /** Names and labels, from left to right. */
  tabs: readonly (readonly [TopTabName, label: string])[];
  /** The name of the empty route that is left when the server hides every tab. */
  fallback: FallbackRouteName;
  /** As many tabs as there are, each as wide as its label. */
  isScrollable?: boolean;
}

const Tabs = createMaterialTopTabNavigator();

/**
 * The tabs inside the bottom tabs. They share this file, and with it what the kit needs for them, so that all of it
 * loads with the first bottom tab that has some.
 */

export function TrackerTopNavigator() {
  return <TopTabNavigator tabs={TRACKER_TABS} fallback="TrackerTopFallback" />;
}

const TRACKER_TABS = [
  ['Symptoms', 'Symptoms'],
  ['Medications', 'Medications'],
  ['Journal', 'Journal'],
] as const;

export function TreatmentTopNavigator() {
  return <TopTabNavigator tabs={TREATMENT_TABS} fallback="TreatmentTopFallback" isScrollable />;
}

const TREATMENT_TABS = [
  ['Records', 'Medical Records'],
  ['YourTreatmentPath', 'Plan'],
  ['ClinicalTrials', 'Clinical Trials'],
  ['GeneticTesting', 'Genetic Testing'],
  ['GenomicTesting', 'Genomic Testing'],
] as const;

export function ResourcesTopNavigator() {
  return <TopTabNavigator tabs={RESOURCES_TABS} fallback="ResourcesTopFallback" />;
}

const RESOURCES_TABS = [
  ['Discover', 'Discover'],
  ['News', 'News'],
] as const;

/** All tabs are drawn when the navigator is first opened. */
function TopTabNavigator({ tabs, fallback, isScrollable = false }: TopTabNavigatorProps) {
  const entries = tabs.map(([name, tabBarLabel]) => ({
    name,
    load: TOP_TAB_SCREENS[name].load,
    options: { tabBarLabel },
  }));
  const screens = useNavigationStructureScreens(Tabs, entries);
  const isBarHidden = screens.length <= (isScrollable ? 0 : 1);
  return (
    <Tabs.Navigator
      backBehavior="none"
      UNSTABLE_router={keepTabAsLeft}
      screenLayout={({ children }) => <ScreenInFront>{children}</ScreenInFront>}
      screenOptions={{
        ...SCREEN_OPTIONS,
        tabBarScrollEnabled: isScrollable,
        tabBarItemStyle: isScrollable ? styles.itemAsWideAsLabel : styles.item,
        tabBarStyle: isBarHidden ? styles.hidden : styles.bar,
      }}
    >
      {screens.length > 0 ? screens : <Tabs.Screen name={fallback} component={FallbackComponent} />}
    </Tabs.Navigator>
  );
}

function FallbackComponent() {
  return null;
}

const styles = StyleSheet.create({
  bar: { backgroundColor: 'white', elevation: 4, boxShadow: `0px 2px 4px ${COLORS.BLACK_12}` },
  hidden: { display: 'none' },
  item: { paddingHorizontal: 2 },
  itemAsWideAsLabel: { width: 'auto', paddingHorizontal: 15 },
  label: { ...TEXT_STYLES.TITLE_SMALL, textAlign: 'center', textTransform: 'capitalize' },
  indicator: { height: 3, backgroundColor: COLORS.BRAND },
});

const SCREEN_OPTIONS: MaterialTopTabNavigationOptions = {
  swipeEnabled: false,
  tabBarAllowFontScaling: false,
  tabBarActiveTintColor: COLORS.BRAND,
  tabBarInactiveTintColor: 'black',
  tabBarLabelStyle: styles.label,
  tabBarIndicatorStyle: styles.indicator,
};
