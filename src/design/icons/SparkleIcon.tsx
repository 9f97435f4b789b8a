/*
 * Draws a large star and a small one below it. They stay invisible until the caller passes a fill
 * or stroke, since the default fill is none.
 */
import type { SvgProps } from 'react-native-svg';
import Svg, { Path } from 'react-native-svg';

import { sparkle } from './sparkle';

export function SparkleIcon(props: SvgProps) {
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" {...props}>
      <Path d={sparkle(10, 10, 9)} />
      <Path d={sparkle(18.5, 18.5, 4)} />
    </Svg>
  );
}
