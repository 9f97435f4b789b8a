/*
 * Draws an arrow in black at 60% opacity; the caller's props can change the Svg, not the path's
 * own fill.
 */
import type { SvgProps } from 'react-native-svg';
import Svg, { Path } from 'react-native-svg';

export function RightArrowIcon(props: SvgProps) {
  return (
    <Svg width={24} height={24} fill="none" {...props}>
      <Path d="M4 11h12.2l-5.6-5.6L12 4l8 8-8 8-1.4-1.4L16.2 13H4z" fill="#000" fillOpacity={0.6} />
    </Svg>
  );
}
