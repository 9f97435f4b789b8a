import { useRef, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent } from 'react-native';

import { useOnce } from '#/base/watched';
import { motionDuration } from '#/design/motion';

const DURATION = 315;

/**
 * Opens and closes what lies under a header. The content is drawn only while any of it can be seen: it tells its height as
 * soon as it is laid out, and grows to it from nothing. At rest it takes the height that it needs.
 */
export function useExpandCollapseAnimation(defaultExpanded = false, onExpandedChange?: (expanded: boolean) => void) {
  const [expanded, setExpanded] = useState(defaultExpanded);
  const [isAnimating, setIsAnimating] = useState(false);
  const contentHeight = useRef(0);
  const animatedContentHeight = useOnce(() => new Animated.Value(0));
  const expandedOpacity = useOnce(() => new Animated.Value(defaultExpanded ? 1 : 0));
  const collapsedOpacity = useOnce(() => new Animated.Value(defaultExpanded ? 0 : 1));

  /** From wherever the last press has left it. */
  function moveTo(isOpen: boolean) {
    const timing = { duration: motionDuration(DURATION), easing: Easing.inOut(Easing.ease), useNativeDriver: false };
    Animated.parallel([
      Animated.timing(animatedContentHeight, { ...timing, toValue: isOpen ? contentHeight.current : 0 }),
      Animated.timing(expandedOpacity, { ...timing, toValue: isOpen ? 1 : 0 }),
      Animated.timing(collapsedOpacity, { ...timing, toValue: isOpen ? 0 : 1 }),
    ]).start(({ finished }) => {
      if (finished) setIsAnimating(false);
    });
  }

  function toggleExpand() {
    if (!isAnimating) animatedContentHeight.setValue(expanded ? contentHeight.current : 0);
    setIsAnimating(true);
    setExpanded(!expanded);
    onExpandedChange?.(!expanded);
    // What opens for the first time has no height yet.
    if (expanded || isAnimating) moveTo(!expanded);
  }

  function handleExpandedContentLayout({ nativeEvent }: LayoutChangeEvent) {
    const { height } = nativeEvent.layout;
    contentHeight.current = height;
    if (expanded && isAnimating) moveTo(true);
  }

  return {
    expanded,
    isAnimating,
    animatedContentHeight,
    expandedOpacity,
    collapsedOpacity,
    toggleExpand,
    handleExpandedContentLayout,
  };
}
