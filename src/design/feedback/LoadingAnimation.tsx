/*
 * Plays the bundled frames at 80 by 80 inside a view that screen readers meet as one progress bar
 * named "Loading".
 */
import { View } from 'react-native';

import { FrameAnimation } from '#/platform/animation';

import loadingFrames from '../../assets/loading.json';

/** The app's looping loading animation. */
export function LoadingAnimation() {
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel="Loading">
      <FrameAnimation source={loadingFrames} style={{ width: 80, height: 80 }} testID="LoadingAnimationView" />
    </View>
  );
}
