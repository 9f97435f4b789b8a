import { memo, useRef, useState, type ComponentProps, type ReactElement } from 'react';
import { FlatList, StyleSheet, View, type FlatListProps, type ListRenderItem } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { createWatched, useOnce, useWatched } from '#/base/watched';
import { ActivityIndicator } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { Paragraph } from '#/design/typography';

import type { TimelineEvent } from '../timelineEvent';
import { EventCardByType } from './EventCardByType';
import { useKeepPlace } from './keepPlace';
import { TimelineItem } from './TimelineItem';
import { useAutoScrollToEffect, type AutoScrollTarget } from './useAutoScrollToEffect';

type ListProps = FlatListProps<TimelineEvent>;

interface Props extends Pick<ListProps, 'onScroll' | 'onStartReachedThreshold' | 'onEndReachedThreshold'> {
  /** The earliest first. */
  timelineEvents: readonly TimelineEvent[];
  /** Of the screen: the line stops before it reaches an icon. */
  backgroundColor?: string;
  /** Frames the rows and names their events. */
  debugMode?: boolean;
  disabled?: boolean;
  /** Of every row. */
  containerStyle?: ListProps['style'];
  /** Where the list scrolls to, once. */
  autoScrollTo?: AutoScrollTarget;
  ListHeaderComponent?: ReactElement | null;
  listHeaderComponentHeight?: number;
  onStartReached?: () => void;
  onEndReached?: () => void;
  /** Told how far the person has dragged: towards the end above 0, at either end 0. */
  onDrag?: (distance: number) => void;
  isLoadingPrev?: boolean;
  isLoadingNext?: boolean;
}

const FIRST_ROWS = 10;

type Heights = ReadonlyMap<number, number>;
const NO_HEIGHTS: Heights = new Map();

/** The rows tell them, by the ids of their events. */
function createHeights() {
  const all = createWatched(NO_HEIGHTS);
  return { all, setHeight: (eventId: number, height: number) => all.set(new Map(all.get()).set(eventId, height)) };
}

/** Diagnoses and treatments in their order, joined by a line. It can grow at both ends. */
export function Timeline({ timelineEvents, ListHeaderComponent, onStartReached, onEndReached, onScroll, ...props }: Props) {
  const { backgroundColor, debugMode, disabled, containerStyle, isLoadingPrev = false, isLoadingNext = false } = props;
  const list = useRef<FlatList<TimelineEvent>>(null);
  const rows = timelineEvents.filter(({ eventType }) => eventType !== 'unknown');
  const [layoutReady, setLayoutReady] = useState(false);
  const heights = useOnce(createHeights);
  const hasTarget = props.autoScrollTo !== undefined;
  const { targetIndex, isScrollPending } = useAutoScrollToEffect({
    autoScrollTo: props.autoScrollTo,
    timelineEvents: rows,
    list,
    layoutReady,
    // Without a target nobody asks for them.
    heightsByEventId: useWatched(heights.all, (all) => (hasTarget ? all : NO_HEIGHTS)),
    hasHeaderComponent: Boolean(ListHeaderComponent),
    listHeaderComponentHeight: props.listHeaderComponentHeight,
  });
  const start = useListStart(Boolean(ListHeaderComponent), onStartReached);
  const dragStart = useRef(0);
  const keepPlace = useKeepPlace(list, `${rows[0]?.id} ${isLoadingPrev}`, (distance) => {
    start.onMove();
    props.onDrag?.(distance);
  });

  // Earlier ones that come later stay closed.
  const firstStep = useOnce(() => rows.find(({ eventType }) => eventType === 'treatmentStep')?.id);
  const renderItem: ListRenderItem<TimelineEvent> = ({ item, index }) => (
    <TimelineRow
      event={item}
      // It changes for all rows when earlier ones come.
      eventIdx={debugMode ? index : undefined}
      previousEventType={rows[index - 1]?.eventType}
      nextEventType={rows[index + 1]?.eventType}
      isFirst={index === 0}
      isLast={index === rows.length - 1}
      defaultExpanded={item.id === firstStep}
      backgroundColor={backgroundColor}
      debugMode={debugMode}
      disabled={disabled}
      containerStyle={containerStyle}
      setHeight={heights.setHeight}
    />
  );

  return (
    <FlatList
      testID="TimelineList"
      ref={list}
      data={rows}
      renderItem={renderItem}
      keyExtractor={({ id }) => String(id)}
      style={styles.list}
      initialNumToRender={Math.max(FIRST_ROWS, targetIndex + 1)}
      {...keepPlace.listProps}
      scrollEventThrottle={16}
      onScroll={(event) => {
        onScroll?.(event);
        keepPlace.onScroll();
        start.onMove();
      }}
      onScrollBeginDrag={({ nativeEvent }) => {
        dragStart.current = nativeEvent.contentOffset.y;
        start.onMove();
      }}
      onScrollEndDrag={({ nativeEvent }) => props.onDrag?.(nativeEvent.contentOffset.y - dragStart.current)}
      onLayout={({ nativeEvent }) => {
        start.setViewHeight(nativeEvent.layout.height);
        setLayoutReady(true);
      }}
      onContentSizeChange={(_width, height) => {
        start.setContentHeight(height);
        keepPlace.setContentHeight(height);
      }}
      onStartReached={isScrollPending ? undefined : () => !keepPlace.isMoving() && start.onReached()}
      onStartReachedThreshold={props.onStartReachedThreshold ?? 0.5}
      onEndReached={isScrollPending ? undefined : onEndReached}
      onEndReachedThreshold={props.onEndReachedThreshold ?? 0.5}
      ListHeaderComponent={
        <>
          {ListHeaderComponent}
          {isLoadingPrev ? <Loading /> : null}
        </>
      }
      ListFooterComponent={isLoadingNext ? <Loading /> : null}
      ListEmptyComponent={<NoEvents />}
    />
  );
}

/**
 * Earlier events push what stands above the first one out of sight. People who have just opened the list are looking at it:
 * the events come once they want to go anywhere, if there is anything to scroll.
 */
function useListStart(hasHeader: boolean, onStartReached?: () => void) {
  const state = useRef({ viewHeight: 0, contentHeight: 0, hasMoved: false, isWaiting: false });

  return {
    // In a browser both are 0 while another page covers the list.
    setViewHeight(height: number) {
      state.current.viewHeight = height || state.current.viewHeight;
    },
    setContentHeight(height: number) {
      state.current.contentHeight = height || state.current.contentHeight;
    },
    onReached() {
      const { viewHeight, contentHeight, hasMoved } = state.current;
      if (hasHeader && !hasMoved && contentHeight > viewHeight) state.current.isWaiting = true;
      else onStartReached?.();
    },
    onMove() {
      const { isWaiting } = state.current;
      Object.assign(state.current, { hasMoved: true, isWaiting: false });
      if (isWaiting) onStartReached?.();
    },
  };
}

interface RowProps extends Omit<
  ComponentProps<typeof TimelineItem>,
  'children' | 'eventType' | 'eventId' | 'onHeightChange'
> {
  event: TimelineEvent;
  defaultExpanded: boolean;
  setHeight: (eventId: number, height: number) => void;
}

/** Drawn again only when something of its own has changed, not with every page that is added. */
const TimelineRow = memo(function TimelineRow({ event, defaultExpanded, setHeight, ...item }: RowProps) {
  const { id, eventType } = event;
  const logPress = () =>
    logAnalyticsEvent('Click', {
      feature_name: 'Timeline',
      component_name: 'EventCard',
      event_type: eventType,
      event_id: id,
    });
  return (
    <TimelineItem {...item} eventType={eventType} eventId={id} onHeightChange={(height) => setHeight(id, height)}>
      <EventCardByType eventData={event} disabled={item.disabled} defaultExpanded={defaultExpanded} onPress={logPress} />
    </TimelineItem>
  );
});

function Loading() {
  return <ActivityIndicator size="small" color={COLORS.DARK_GRAY} style={styles.loading} />;
}

function NoEvents() {
  return (
    <View style={styles.empty}>
      <Paragraph size="small">No events to display.</Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  loading: { margin: 16 },
  empty: { alignItems: 'center', padding: 16 },
});
