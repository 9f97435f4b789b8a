/*
 * Draws the stored person glyph, whose viewBox starts at y = -960 because its coordinates run
 * upwards from zero.
 */
import type { SvgProps } from 'react-native-svg';
import Svg, { Path } from 'react-native-svg';

import { ICON_KEY_TO_SVG_PATH } from './iconPaths';

export function PersonIcon(props: SvgProps) {
  return (
    <Svg width={48} height={48} viewBox="0 -960 960 960" {...props}>
      <Path d={ICON_KEY_TO_SVG_PATH.person} />
    </Svg>
  );
}
