/*
 * Places and colours floating buttons: fixed styles made once are merged with two positions worked
 * out on each call from the safe area and the tab bar height.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBottomTabBarHeight } from '../page/bottomOffset';
import { FAB_HEIGHT, FAB_MARGIN } from '../page/fab';
import { COLORS } from '../tokens/colors';

/** Floating buttons stand at the right edge, just above the tabs. */
export function useFabStyles() {
  const { bottom } = useSafeAreaInsets();
  const tabBarHeight = useBottomTabBarHeight();
  // `as const` keeps 'absolute' a literal type; widened to `string`, it would not fit a style
  // prop.
  return {
    ...styles,
    singleFab: { position: 'absolute', right: FAB_MARGIN, bottom: bottom + tabBarHeight + FAB_MARGIN },
    multipleFab: { position: 'absolute', right: 0, bottom: tabBarHeight },
  } as const;
}

const styles = StyleSheet.create({
  fabButtonClosed: { backgroundColor: COLORS.ZRV_ORANGE, height: FAB_HEIGHT },
  fabButtonOpen: { backgroundColor: COLORS.DARK_GRAY, height: FAB_HEIGHT },
  multipleFabAction: { backgroundColor: COLORS.ZRV_ORANGE },
});
