import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';

import type { FrameAnimationProps } from './types';

export function LocalFrameAnimation({ source, loop = true, speed = 1, onFinish, style, testID }: FrameAnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  const finish = useEffectEvent(() => onFinish?.());

  useEffect(() => {
    const player = play(box.current, { source, loop, speed, finish });
    return () => void player.then((animation) => animation?.destroy());
  }, [source, loop, speed]);

  return (
    <View style={style} testID={testID}>
      <div ref={box} style={{ width: '100%', height: '100%' }} />
    </View>
  );
}

interface Playing {
  source: object;
  loop: boolean;
  speed: number;
  finish(): void;
}

async function play(container: HTMLDivElement | null, { source, loop, speed, finish }: Playing) {
  if (!container) return undefined;
  // Without a connection the player may not come. Whoever waits for the end of the animation goes on all the same.
  const lottie = await import('lottie-web/build/player/lottie_light').then(
    (player) => player.default,
    () => undefined,
  );
  if (!lottie) {
    finish();
    return undefined;
  }
  const isStill = window.matchMedia('(prefers-reduced-motion: reduce)').matches;
  const animation = lottie.loadAnimation({
    container,
    animationData: source,
    loop,
    autoplay: !isStill,
    renderer: 'svg',
  });
  animation.setSpeed(speed);
  animation.addEventListener('complete', finish);
  if (isStill) finish();
  return animation;
}
