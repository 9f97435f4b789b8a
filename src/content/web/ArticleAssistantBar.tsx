import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { useShouldShowArticleContentAgent } from '#/ai/useShouldShowArticleContentAgent';
import { useWatched, type Watched } from '#/base/watched';
import { motionDuration } from '#/design/motion';
import { SPACING } from '#/design/tokens/spacing';

interface Props {
  /** The address that the web view shows now. */
  address?: string;
  openedAddress: string;
  isPageLoading: boolean;
  isScrolledDown: Watched<boolean>;
}

/** Lower than this, the button has nothing to show. */
const EMPTY_HEIGHT = 10;

/** The assistant for the article in view, under the header. Slides away while the reader scrolls down. */
export function ArticleAssistantBar({ address, openedAddress, isPageLoading, isScrolledDown }: Props) {
  const applies = useShouldShowArticleContentAgent(address, openedAddress).data === true;
  const isHidden = useWatched(isScrolledDown) || !applies;
  const [fullHeight, setFullHeight] = useState(0);
  const hasAppeared = useRef(false);
  const [height] = useState(() => new Animated.Value(60));
  const [appearance] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (isPageLoading || !fullHeight || !applies || hasAppeared.current) return;
    hasAppeared.current = true;
    height.setValue(fullHeight);
    Animated.timing(appearance, { toValue: 1, duration: motionDuration(300), useNativeDriver: false }).start();
  }, [isPageLoading, fullHeight, applies, height, appearance]);

  useEffect(() => {
    if (!fullHeight) return;
    const toValue = isHidden ? 0 : fullHeight;
    Animated.timing(height, { toValue, duration: motionDuration(200), useNativeDriver: false }).start();
  }, [isHidden, fullHeight, height]);

  if (isPageLoading || !applies) return null;
  const translateY = appearance.interpolate({ inputRange: [0, 1], outputRange: [10, 0] });
  return (
    <Animated.View style={[styles.bar, { height }]}>
      <Animated.View
        style={[styles.button, { opacity: appearance, transform: [{ translateY }] }]}
        onLayout={({ nativeEvent }) => {
          if (!fullHeight && nativeEvent.layout.height > EMPTY_HEIGHT) setFullHeight(nativeEvent.layout.height);
        }}
      >
        <AiAgentTriggerButton
          agentName="article-content"
          variant="secondary"
          agentVariables={{ articleInFocusUrl: address }}
          additionalEventData={{ article_in_focus_url: address }}
        />
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: { overflow: 'hidden', alignItems: 'center', justifyContent: 'flex-end' },
  button: {
    width: '100%',
    alignItems: 'center',
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    paddingBottom: 8,
  },
});
