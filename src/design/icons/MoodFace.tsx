import Svg, { Circle, Path } from 'react-native-svg';

import { COLORS } from '../tokens/colors';

export interface FaceIconProps {
  color?: string;
}

interface Props extends FaceIconProps {
  width?: number;
  /** Features drawn as lines: brows, closed eyes, a closed mouth. */
  lines: string;
  /** Features drawn as filled shapes: an open mouth, half-closed eyes. */
  shapes?: string;
  hasOpenEyes?: boolean;
}

/** The ring that the five mood faces share, around the features of one of them. */
export function MoodFace({ color, width = 49, lines, shapes, hasOpenEyes }: Props) {
  const paint = color || COLORS.BLACK_38;
  const center = width / 2;
  return (
    <Svg width={width} height={48} viewBox={`0 0 ${width} 48`} fill="none">
      <Circle cx={center} cy={24} r={23.04} stroke={paint} strokeWidth={1.92} />
      <Path d={lines} stroke={paint} strokeWidth={1.92} strokeLinecap="round" />
      {shapes ? <Path d={shapes} fill={paint} /> : null}
      {hasOpenEyes
        ? [center - 8.2, center + 8.2].map((x) => <Circle key={x} cx={x} cy={20} r={3.84} fill={paint} />)
        : null}
    </Svg>
  );
}
