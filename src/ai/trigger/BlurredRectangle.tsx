import { LinearGradient } from 'expo-linear-gradient';
import { useWindowDimensions } from 'react-native';

import { COLORS } from '#/design/tokens/colors';

const { ZRV_DARK_BLUE, ZRV_LIGHT_ORANGE, ZRV_ORANGE } = COLORS;
const COLORS_IN_ORDER = [
  ZRV_DARK_BLUE, ZRV_DARK_BLUE, ZRV_ORANGE, ZRV_ORANGE, ZRV_LIGHT_ORANGE, ZRV_LIGHT_ORANGE, ZRV_DARK_BLUE,
] as const;
const STOPS = [0, 0.1, 0.4, 0.6, 0.7, 0.75, 0.9] as const;
const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };

export const STRIP_HEIGHT = 80;

/** The band of colour that sweeps across a button's label, as wide as the window. */
export function BlurredRectangle() {
  const { width } = useWindowDimensions();
  return (
    <LinearGradient colors={COLORS_IN_ORDER} locations={STOPS} start={LEFT} end={RIGHT} style={{ width, height: STRIP_HEIGHT }} />
  );
}
