/*
 * Draws a clipboard with a heart, some text lines and a table, and a round plus badge at the lower
 * right. The caller's props are spread last, so they can replace the size or the viewBox.
 */
import type { SvgProps } from 'react-native-svg';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { COLORS } from '../tokens/colors';

export function MedicalRecordPlusIcon(props: SvgProps) {
  // Later shapes cover earlier ones. The plus is a hole that the even-odd rule leaves in the
  // badge, and the white circle beneath shows through it.
  return (
    <Svg width={48} height={48} viewBox="0 0 48 48" fill="none" {...props}>
      <Rect x={5} y={5} width={32} height={40} rx={4} fill={COLORS.ZRV_LIGHT_ORANGE} stroke={COLORS.ZRV_DARK_BLUE} />
      <Rect x={9} y={9} width={24} height={32} rx={1.5} fill={COLORS.WHITE} stroke={COLORS.ZRV_DARK_BLUE} />
      <Rect x={14} y={2} width={14} height={7} rx={2.5} fill={COLORS.ZRV_DARK_BLUE} />
      <Path
        d="M16.5 22.4c-3-2.2-4.3-3.7-4.3-5.4a2.3 2.3 0 0 1 4.3-1.2 2.3 2.3 0 0 1 4.3 1.2c0 1.7-1.3 3.2-4.3 5.4z"
        fill={COLORS.ZRV_ORANGE}
      />
      <Path
        d="M23.5 15.5h7M23.5 18.5h7M23.5 21.5h4.5M12.5 26.5h17v10h-17zM12.5 31.5h17M18.2 26.5v10M23.8 26.5v10"
        stroke={COLORS.ZRV_DARK_BLUE}
      />
      <Circle cx={37} cy={37} r={9} fill={COLORS.WHITE} />
      <Path
        d="M37 28a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM36 32h2v4h4v2h-4v4h-2v-4h-4v-2h4z"
        fill={COLORS.ZRV_LIGHT_BLUE}
        fillRule="evenodd"
      />
    </Svg>
  );
}
