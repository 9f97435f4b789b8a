import type { ReactNode } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { useWatched } from '#/base/watched';
import { ServerMaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { TitleSmall } from '#/design/typography';

import type { BlendPanel } from './blendPanel';
import type { CollapsibleBlendFooterData } from './contentGraph';

interface Props {
  panel: BlendPanel;
  collapsibleBlendFooter: CollapsibleBlendFooterData;
  children: ReactNode;
  onTitleBarLayout: (height: number) => void;
  logPanelEvent: (event: string, eventData?: Record<string, unknown>) => void;
}

/** The panel itself, over the lower part of the page. */
export function CollapsibleBlendFooter({ panel, collapsibleBlendFooter: footer, children, ...props }: Props) {
  const state = useWatched(panel.state);
  if (state === 'hidden') return null;

  const isFullScreen = state === 'fullScreen';
  function toggle() {
    props.logPanelEvent(isFullScreen ? 'Collapse' : 'Expand');
    panel.toggleFullScreen();
  }

  const { titleBarProps: bar = {}, collapseIconProps: icon = {} } = footer;
  const iconName = isFullScreen ? icon.collapseIconName : icon.expandIconName;
  return (
    <Animated.View
      testID="CollapsibleBlendFooter"
      style={[styles.panel, bar.titleBarShadow && styles.raised, { height: panel.height }]}
    >
      <Pressable
        accessibilityRole="button"
        aria-expanded={state !== 'collapsed'}
        testID="CollapsibleBlendFooterTitleBar"
        onLayout={({ nativeEvent }) => props.onTitleBarLayout(nativeEvent.layout.height)}
        onPress={toggle}
        style={[
          styles.titleBar,
          { backgroundColor: bar.backgroundColor ?? footer.titleBarBackgroundColor ?? COLORS.ZRV_BLUE },
        ]}
      >
        <TitleSmall style={[styles.title, { color: footer.titleBarTextColor ?? COLORS.WHITE }, bar.textStyle]}>
          {footer.title}
        </TitleSmall>
        <ServerMaterialIcon
          name={iconName}
          otherwise={isFullScreen ? 'remove' : 'add'}
          size={icon.iconSize ?? 24}
          color={icon.iconColor ?? footer.collapseIconColor ?? COLORS.WHITE}
        />
      </Pressable>
      <ScrollView
        testID="CollapsibleBlendFooterContent"
        onScroll={() => props.logPanelEvent('Scroll', { footer_state: isFullScreen ? 'full-screen' : 'expanded' })}
      >
        <View style={styles.content}>{children}</View>
      </ScrollView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', bottom: 0, left: 0, right: 0, overflow: 'hidden', backgroundColor: COLORS.WHITE },
  raised: { borderTopWidth: 1, borderTopColor: COLORS.BLACK_12, boxShadow: `0px -2px 6px ${COLORS.BLACK_12}` },
  titleBar: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 0,
    paddingVertical: SPACING.TINY,
    paddingHorizontal: SPACING.SMALL,
  },
  title: { flex: 1, fontWeight: '600', lineHeight: 25 },
  content: { marginVertical: SPACING.SMALL },
});
