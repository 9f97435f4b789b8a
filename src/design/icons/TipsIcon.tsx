/*
 * Draws a light bulb with two stars at its upper right, in a box whose y runs from -960 to 0.
 */
import type { SvgProps } from 'react-native-svg';
import Svg, { G, Path } from 'react-native-svg';

import { sparkle } from './sparkle';

const BULB =
  'M422.5-103.5Q399-127 399-161h162q0 34-23.5 57.5T480-80q-34 0-57.5-23.5ZM348-223q-13 0-21.5-8.5T318-253q0-13 8.5-21.5T348-283h264q13 0 21.5 8.5T642-253q0 13-8.5 21.5T612-223H348Zm-25-121q-66-43-104.5-107.5T180-597q0-122 89-211t211-89q122 0 211 89t89 211q0 81-38 145.5T637-344H323Zm22-60h271q48-32 76-83t28-110q0-99-70.5-169.5T480-837q-99 0-169.5 70.5T240-597q0 59 28 110t77 83Zm135 0Z';

/**
 * The shift by 90 makes room: the bulb's right edge moves from 780 to 690, while the larger star
 * starts at 800 - 105 = 695.
 */
export function TipsIcon(props: SvgProps) {
  return (
    <Svg width={24} height={24} viewBox="0 -960 960 960" {...props}>
      <G transform="translate(-90 0)">
        <Path d={BULB} />
      </G>
      <Path d={sparkle(800, -680, 105)} />
      <Path d={sparkle(690, -850, 70)} />
    </Svg>
  );
}
