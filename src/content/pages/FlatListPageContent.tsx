import { useDeferredValue, useRef, useState, type RefObject } from 'react';
import { FlatList, StyleSheet, View, type ListRenderItem, type StyleProp, type ViewStyle } from 'react-native';

import { trackError } from '#/analytics/errors';
import { ActivityIndicator } from '#/design/kit';
import { useAutoScrollEffect } from '#/design/page/autoScroll';
import { useFabHeight } from '#/design/page/bottomOffset';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge } from '#/design/typography';

import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '../elements/getKeyWithFallback';
import type { InterfaceElement } from '../elements/interfaceElement';
import { ListTopContext } from './autoScrollTarget';

/** So many rows fill the screen of a phone. */
const FIRST_ROWS = 3;

interface Props {
  content: readonly InterfaceElement[];
  /** Loads what comes next. While it runs, reaching the end again does nothing. */
  onEndReached?: () => unknown;
  hasJourneyTracker?: boolean;
  shouldHandleJourneyTrackerAnimation?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  listRef?: RefObject<FlatList<InterfaceElement> | null>;
}

/** A long list of elements: only what is near the screen is drawn. */
export function FlatListPageContent({
  content,
  onEndReached,
  hasJourneyTracker = false,
  shouldHandleJourneyTrackerAnimation = false,
  style,
  contentContainerStyle,
  listRef,
}: Props) {
  const ownRef = useRef<FlatList<InterfaceElement>>(null);
  const list = listRef ?? ownRef;
  const top = useRef<View>(null);
  const { isLoadingMore, loadMore } = useLoadMore(onEndReached);
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker, shouldHandleJourneyTrackerAnimation });
  useAutoScrollEffect((offset) => list.current?.scrollToOffset({ offset, animated: true }));

  // The rows further down follow as soon as the first ones are seen, and hold them up no longer.
  const isWhole = useDeferredValue(true, false);
  const rows = isWhole ? content : content.slice(0, FIRST_ROWS);
  const last = content.length - 1;
  const renderItem: ListRenderItem<InterfaceElement> = ({ item, index }) => (
    <BaseInterfaceComponent element={item} isFirst={index === 0} isLast={index === last} />
  );

  return (
    <ListTopContext value={top}>
      <FlatList
        testID="FlatListPageContent"
        ref={list}
        data={rows}
        renderItem={renderItem}
        keyExtractor={getKeyWithFallback}
        initialNumToRender={10}
        maxToRenderPerBatch={10}
        updateCellsBatchingPeriod={50}
        windowSize={10}
        removeClippedSubviews
        maintainVisibleContentPosition={KEEP_PLACE}
        showsVerticalScrollIndicator={false}
        onEndReached={isWhole ? loadMore : undefined}
        onEndReachedThreshold={0.5}
        onScroll={onScroll}
        style={style}
        contentContainerStyle={contentContainerStyle}
        ListHeaderComponent={<View ref={top} collapsable={false} />}
        ListEmptyComponent={<BodyLarge style={styles.empty}>No content available</BodyLarge>}
        ListFooterComponent={<ListEnd isLoadingMore={isLoadingMore} />}
      />
    </ListTopContext>
  );
}

/** Leaves room for a floating button, so that it covers no element at the end. */
function ListEnd({ isLoadingMore }: { isLoadingMore: boolean }) {
  return (
    <View style={[styles.end, { paddingBottom: useFabHeight() }]}>
      {isLoadingMore ? <ActivityIndicator size="small" style={styles.loading} /> : null}
    </View>
  );
}

function useLoadMore(onEndReached?: () => unknown) {
  const [isLoadingMore, setIsLoadingMore] = useState(false);
  // The end can be reached twice before the list is drawn again.
  const isRunning = useRef(false);

  async function loadMore() {
    if (!onEndReached || isRunning.current) return;
    isRunning.current = true;
    setIsLoadingMore(true);
    try {
      await onEndReached();
    } catch (error) {
      trackError(error);
    }
    isRunning.current = false;
    setIsLoadingMore(false);
  }

  return { isLoadingMore, loadMore };
}

const KEEP_PLACE = { minIndexForVisible: 0 };

const styles = StyleSheet.create({
  end: { backgroundColor: COLORS.WHITE },
  empty: { textAlign: 'center', padding: 16 },
  loading: { marginVertical: 16 },
});
