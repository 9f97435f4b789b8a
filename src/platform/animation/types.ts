import type { StyleProp, ViewStyle } from 'react-native';

export interface FrameAnimationProps {
  /** The parsed JSON of a Lottie file. */
  source: object;
  /** On unless turned off. */
  loop?: boolean;
  speed?: number;
  onFinish?(): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
