import type { StyleProp, ViewStyle } from 'react-native';

import { FrameAnimation } from '#/platform/animation';

import confettiFrames from '../../assets/confetti.json';

interface Props {
  speed: number;
  onFinish: () => void;
  style: StyleProp<ViewStyle>;
}

/** Confetti, once. */
export function Celebration(props: Props) {
  return <FrameAnimation source={confettiFrames} loop={false} {...props} />;
}
