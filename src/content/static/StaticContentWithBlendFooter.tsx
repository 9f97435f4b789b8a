import { useEffect, useEffectEvent, useState, type ComponentProps, type ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { logAnalyticsEvent } from '#/analytics/events';
import { useOnce, useWatched } from '#/base/watched';
import { SPACING } from '#/design/tokens/spacing';

import { BlendPanel, type PanelMeasures } from './blendPanel';
import { CollapsibleBlendFooter } from './CollapsibleBlendFooter';
import type { CollapsibleBlendFooterData, ContentGraphPage } from './contentGraph';
import { StaticContentItem, type ItemPlace } from './StaticContentItem';
import { StaticContentMainContent } from './StaticContentMainContent';
import { StaticContentStandardPageWrapper } from './StaticContentStandardPageWrapper';

interface Props extends Pick<ItemPlace, 'contentGraph' | 'additionalEventData'> {
  frame: Omit<ComponentProps<typeof StaticContentStandardPageWrapper>, 'children'>;
  page: ContentGraphPage;
  collapsibleBlendFooter: CollapsibleBlendFooterData;
  topContent: ReactNode;
  defaultMarginHorizontal: number;
}

/** A page with a panel over its lower part, whose content joins the page at the end. */
export function StaticContentWithBlendFooter({ frame, page, collapsibleBlendFooter: footer, topContent, ...place }: Props) {
  const { safeAreaHeightPercentage = 33, isInitiallyCollapsed = false, content = [] } = footer;
  const measured = useMeasuredPage(page);
  const [titleBar, setTitleBar] = useState(0);
  const panel = useBlendPanel(
    { screen: useScreenHeight(), titleBar, page: measured.height, share: safeAreaHeightPercentage / 100, isInitiallyCollapsed },
    logPanelEvent,
  );
  const isBlended = useWatched(panel.state, (state) => state === 'hidden');

  function logPanelEvent(event: string, eventData?: Record<string, unknown>) {
    const data = { ...footer.eventData, ...eventData, ...place.additionalEventData };
    logAnalyticsEvent(`StaticContent-CollapsibleBlendFooter-${event}`, data);
  }

  const panelContent = content.map((item, index) => (
    <StaticContentItem key={`${item.type}-${index}`} item={item} {...place} />
  ));
  return (
    <StaticContentStandardPageWrapper
      {...frame}
      backIcon="arrow-left"
      hasBlendableFooter
      onStandardPageHeaderLayoutEvent={({ nativeEvent }) => measured.setHeader(nativeEvent.layout.height)}
    >
      <ScrollView
        tabIndex={0}
        testID="StaticContentBlendScrollView"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => panel.scrollPageTo(nativeEvent.contentOffset.y)}
      >
        {topContent}
        <View onLayout={({ nativeEvent }) => measured.setContent(nativeEvent.layout.height)}>
          <StaticContentMainContent page={page} recordResourceLoadAttempt={measured.countPicture} {...place} />
        </View>
        {isBlended ? <View style={styles.blended}>{panelContent}</View> : <View style={{ height: titleBar }} />}
      </ScrollView>
      {safeAreaHeightPercentage > 0 ? (
        <CollapsibleBlendFooter
          panel={panel}
          collapsibleBlendFooter={footer}
          onTitleBarLayout={(height) => setTitleBar(titleBar || height)}
          logPanelEvent={logPanelEvent}
        >
          {panelContent}
        </CollapsibleBlendFooter>
      ) : null}
    </StaticContentStandardPageWrapper>
  );
}

function useScreenHeight(): number {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return height - top - bottom;
}

/** Height of the header bar and the main content, as soon as each picture has come or failed. */
function useMeasuredPage({ content = [] }: ContentGraphPage) {
  const [header, setHeader] = useState(0);
  const [main, setContent] = useState(0);
  const [pictures, setPictures] = useState(0);
  const isComplete = header > 0 && main > 0 && pictures >= content.filter(({ type }) => type === 'image').length;
  return {
    height: isComplete ? header + main : 0,
    setHeader,
    setContent,
    countPicture: () => setPictures((count) => count + 1),
  };
}

function useBlendPanel(measures: PanelMeasures, logPanelEvent: (event: string) => void): BlendPanel {
  const panel = useOnce(
    () => new BlendPanel(measures, (isBlended) => logPanelEvent(isBlended ? 'Blend' : 'Unblend')),
  );
  const measure = useEffectEvent(() => panel.measure(measures));
  const { screen, titleBar, page } = measures;
  useEffect(() => measure(), [screen, titleBar, page]);
  useEffect(() => () => panel.stop(), [panel]);
  return panel;
}

const styles = StyleSheet.create({ blended: { marginTop: SPACING.BASE, marginBottom: SPACING.SMALL } });
