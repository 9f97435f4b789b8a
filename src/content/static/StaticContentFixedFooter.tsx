import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';

import type { StaticContentItemData } from './contentGraph';
import { StaticContentItem, type ItemPlace } from './StaticContentItem';

interface Props extends Pick<ItemPlace, 'contentGraph' | 'additionalEventData'> {
  /** No bar at all without it. */
  fixedFooter?: readonly StaticContentItemData[];
  disableFixedFooterShadow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The bar that stays under a page while its content scrolls. */
export function StaticContentFixedFooter({ fixedFooter, disableFixedFooterShadow = false, style, ...page }: Props) {
  if (!fixedFooter) return null;
  return (
    <View style={[styles.bar, !disableFixedFooterShadow && styles.raised, style]}>
      {fixedFooter.map((item, index) => (
        <StaticContentItem key={`${item.type}-${index}`} isNested item={item} {...page} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexGrow: 1,
    alignItems: 'center',
    gap: SPACING.TINY,
    padding: SPACING.SMALL,
    backgroundColor: COLORS.WHITE,
  },
  raised: {
    borderTopWidth: 1,
    borderTopColor: COLORS.BLACK_12,
    boxShadow: `0 -2px 6px ${COLORS.BLACK_12}`,
  },
});
