import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Further down than this, what is at rest counts as scrolled. */
const SCROLLED_OFFSET = 5;

/** Tells whether somebody has left the top of a page or list: never while it moves, only when that begins and ends. */
export function reportScrolled(setHasScrolled?: (hasScrolled: boolean) => void) {
  const reportRest = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setHasScrolled?.(nativeEvent.contentOffset.y > SCROLLED_OFFSET);
  return {
    onScrollBeginDrag: () => setHasScrolled?.(true),
    onScrollEndDrag: reportRest,
    onMomentumScrollEnd: reportRest,
  };
}
