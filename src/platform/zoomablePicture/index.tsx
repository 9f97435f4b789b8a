import { useState } from 'react';
import { Animated, PanResponder, StyleSheet, useWindowDimensions, View } from 'react-native';

import { CachedImage } from '../imageView';
import type { ZoomablePictureProps } from './types';
import { createZoom } from './zoom';

/** A picture as large as its place; two fingers or a double tap enlarge it. */
export function ZoomablePicture({ address, alt, onClose, onError, loading, testID }: ZoomablePictureProps) {
  const area = useWindowDimensions();
  const [zoom] = useState(createZoom);
  const [isLoading, setIsLoading] = useState(true);
  const { scale, x, y } = zoom.values;

  const touches = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderGrant: () => zoom.begin(),
    onPanResponderMove: ({ nativeEvent }, movement) => zoom.move(nativeEvent.touches, movement, area),
    onPanResponderRelease: (_event, movement) => {
      if (zoom.end(movement)) onClose();
    },
  });

  function fail() {
    setIsLoading(false);
    onError?.();
  }

  return (
    <View style={styles.place} testID={testID} {...touches.panHandlers}>
      <Animated.View style={[styles.place, { transform: [{ translateX: x }, { translateY: y }, { scale }] }]}>
        <CachedImage
          source={address}
          contentFit="contain"
          alt={alt}
          onLoad={() => setIsLoading(false)}
          onError={fail}
          style={styles.place}
        />
      </Animated.View>
      {isLoading ? <View style={styles.loading}>{loading}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
});
