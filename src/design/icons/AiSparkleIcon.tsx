/*
 * Draws four `sparkle` outlines of different sizes on one small canvas. The caller's props are
 * spread last, so they can replace the size and the fill.
 */
import type { SvgProps } from 'react-native-svg';
import Svg, { Path } from 'react-native-svg';

import { COLORS } from '../tokens/colors';
import { sparkle } from './sparkle';

export function AiSparkleIcon(props: SvgProps) {
  return (
    <Svg width={20} height={20} viewBox="0 0 20 20" fill={COLORS.ZRV_DARK_BLUE} {...props}>
      <Path d={sparkle(8, 10, 7.5)} />
      <Path d={sparkle(15, 3.6, 3.2)} />
      <Path d={sparkle(18, 10, 1.8)} />
      <Path d={sparkle(15, 16.6, 2.8)} />
    </Svg>
  );
}
