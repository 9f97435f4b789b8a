import { lazy, Suspense } from 'react';
import type { AnimationObject } from 'lottie-react-native';

import type { FrameAnimationProps } from './types';

const Player = lazy(() => import('lottie-react-native'));

export function FrameAnimation({ source, loop = true, onFinish, ...props }: FrameAnimationProps) {
  return (
    <Suspense fallback={null}>
      <Player {...props} source={source as AnimationObject} loop={loop} autoPlay onAnimationFinish={onFinish} />
    </Suspense>
  );
}
