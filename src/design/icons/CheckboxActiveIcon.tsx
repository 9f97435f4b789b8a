/*
 * Draws the ticked check box: a square in the theme's primary colour with the tick in its
 * background colour.
 */
import Svg, { Path, Rect } from 'react-native-svg';

import { useAppTheme } from '../theme';

export function CheckboxActiveIcon() {
  const { colors } = useAppTheme();
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24">
      <Rect width={24} height={24} rx={2} fill={colors.primary} />
      <Path d="M5 12.4l4.7 4.7L19.3 7.5" fill="none" stroke={colors.background} strokeWidth={2} />
    </Svg>
  );
}
