/*
 * Draws a face between four rounded corner brackets, all in one colour.
 */
import Svg, { Circle, Path } from 'react-native-svg';

import { COLORS } from '../tokens/colors';

/**
 * Each piece begins with its own absolute M, so the joined string is still four separate strokes.
 * The first climbs from y 38 to 22, bends with radius 18 and ends at x 38.
 */
const BRACKETS = [
  'M4 38V22A18 18 0 0 1 22 4h16',
  'M98 4h16a18 18 0 0 1 18 18v16',
  'M132 98v16a18 18 0 0 1-18 18H98',
  'M38 132H22a18 18 0 0 1-18-18V98',
].join('');

export function BiometricIcon({ color }: { color?: string }) {
  const paint = color || COLORS.BLACK_38;
  return (
    <Svg width={136} height={136} viewBox="0 0 136 136" fill="none">
      <Path d={BRACKETS} stroke={paint} strokeWidth={7} strokeLinecap="round" />
      <Circle cx={68} cy={70} r={38} stroke={paint} strokeWidth={7} />
      <Path d="M35.2 62c14 0 25-7 32.3-19 8 12 19 19 33.3 19" stroke={paint} strokeWidth={7} />
      <Circle cx={55} cy={78} r={5} fill={paint} />
      <Circle cx={81} cy={78} r={5} fill={paint} />
    </Svg>
  );
}
