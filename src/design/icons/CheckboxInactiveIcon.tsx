/*
 * Draws the empty check box, an outline with the theme's border colour and no fill.
 */
import Svg, { Rect } from 'react-native-svg';

import { useAppTheme } from '../theme';

export function CheckboxInactiveIcon() {
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24">
      <Rect width={24} height={24} rx={2} fill="none" stroke={useAppTheme().colors.checkboxBorder} strokeWidth={2} />
    </Svg>
  );
}
