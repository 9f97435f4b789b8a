import { useLayoutEffect, useRef, type RefObject } from 'react';
import type { FlatList } from 'react-native';

/**
 * Lists in browsers can't do it: by as much as the content has grown above its rows, it is scrolled on before it is painted.
 * All rows have to be in the page for that. `onWheel` hears of the wheel, which browsers have in place of drags.
 */
export function useKeepPlace<Item>(list: RefObject<FlatList<Item> | null>, top: string, onWheel: (distance: number) => void) {
  const contentHeight = useRef(0);
  const isMoving = useRef(false);

  useLayoutEffect(() => {
    const node: HTMLElement | undefined = list.current?.getScrollableNode();
    if (!node) return;
    // Some browsers do half of it themselves.
    node.style.setProperty('overflow-anchor', 'none');
    const growth = contentHeight.current > 0 ? node.scrollHeight - contentHeight.current : 0;
    contentHeight.current = node.scrollHeight;
    if (growth === 0) return;
    isMoving.current = true;
    node.scrollTop += growth;
  }, [list, top]);

  return {
    listProps: { initialNumToRender: Infinity, onWheel: ({ deltaY }: WheelEvent) => onWheel(deltaY) },
    /** Until the list has heard of its new place, it takes itself for being at its start. */
    isMoving: () => isMoving.current,
    onScroll() {
      isMoving.current = false;
    },
    setContentHeight(height: number) {
      contentHeight.current = height;
    },
  };
}
