/*
 * Draws a row that looks like bottom navigation but is not a navigator itself. The list of tab
 * names is filtered by the navigation structure and the user's profile, then each remaining name
 * is looked up in `BOTTOM_TABS` and `TAB_ICONS` for its label and icon. A press goes through
 * `openTab`, which logs it and hands the tab to the navigation service.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { TAB_ICONS } from '#/design/icons/tabIcons';
import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { navigationService } from '#/navigation/navigationService';
import { BOTTOM_TAB_NAMES, BOTTOM_TABS } from '#/navigation/routeTables';
import type { BottomTabName } from '#/navigation/routeTypes';
import { useNavigationStructure } from '#/navigation/structure/useNavigationStructure';
import { useActiveTab } from '#/navigation/useActiveTab';
import { useUserProfile } from '#/user/useUserProfile';

/** The tab bar of a web page that a push or a link has opened above the tabs. */
export function VirtualBottomTabBar() {
  const { activeBottomTabNavigator } = useActiveTab();
  const { showCommunity } = useUserProfile();
  const structure = useNavigationStructure();

  // A tab is dropped only on an explicit `hide`, so an absent structure, or one without an entry
  // for the tab, keeps it. The community tab also needs a truthy `showCommunity`. Both filters
  // keep the order of `BOTTOM_TAB_NAMES`.
  const tabs = BOTTOM_TAB_NAMES.filter((tab) => !structure?.[tab]?.hide).filter(
    (tab) => showCommunity || tab !== 'ActivityFeedsTopNavigator',
  );
  // This return must stay below the hooks, which have to run on every render; it avoids drawing an
  // empty bar with its border and shadow.
  if (tabs.length === 0) return null;
  return (
    <View style={styles.bar} role="tablist">
      {tabs.map((tab) => {
        const { label } = BOTTOM_TABS[tab];
        const Icon = TAB_ICONS[tab];
        // No tab is marked when the active one is unknown or has been filtered out.
        const focused = tab === activeBottomTabNavigator;
        return (
          <VirtualTab
            key={tab}
            label={label}
            icon={<Icon focused={focused} />}
            focused={focused}
            onPress={() => openTab(tab, label)}
          />
        );
      })}
    </View>
  );
}

interface VirtualTabProps {
  icon: ReactNode;
  label: string;
  onPress: () => void;
  focused: boolean;
}

/**
 * The label is both the visible text and the end of the testID, by which tests find the tab.
 */
export function VirtualTab({ icon, label, onPress, focused }: VirtualTabProps) {
  return (
    <Pressable testID={`VirtualTab-${label}`} role="tab" aria-selected={focused} onPress={onPress} style={styles.tab}>
      {icon}
      {/* As in the bar that it stands for: five enlarged names have no room. */}
      <Text allowFontScaling={false} style={[styles.label, focused && styles.focusedLabel]}>
        {label}
      </Text>
    </Pressable>
  );
}

function openTab(tab: BottomTabName, label: string): void {
  logAnalyticsEvent('VirtualBottomTabBar-BottomTab-Click', { tab_label: label });
  // The press handler doesn't wait for the navigation; `void` marks the promise as deliberately
  // left alone.
  void navigationService.resetToBottomTab(tab);
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: 'white',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.BLACK_12,
    boxShadow: `0px -2px 6px ${COLORS.BLACK_12}`,
  },
  tab: { flex: 1, height: 60, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 10, color: COLORS.BLACK_60 },
  focusedLabel: { color: COLORS.BRAND },
});
