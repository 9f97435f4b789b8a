import type { RefObject } from 'react';
import type { FlatList } from 'react-native';

const KEEP_PLACE = {
  listProps: { maintainVisibleContentPosition: { minIndexForVisible: 0 } },
  isMoving: () => false,
  onScroll: () => {},
  setContentHeight: (_height: number) => {},
};

/**
 * Lets rows come in front of a list without moving those on the screen: the phone does it. `top` names what stands above
 * the rows, and the first of them.
 */
export function useKeepPlace<Item>(_list: RefObject<FlatList<Item> | null>, _top: string, _onWheel: (distance: number) => void) {
  return KEEP_PLACE;
}
