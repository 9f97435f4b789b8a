/*
 * Draws a bookmark: filled without an outline when focused, otherwise just its outline in the same
 * colour.
 */
import Svg, { Path } from 'react-native-svg';

export function SavedTabIcon({ color = '#ffffff', focused = false }: { color?: string; focused?: boolean }) {
  return (
    <Svg width={20} height={28} viewBox="0 0 20 28">
      <Path d="M1 1h16.2v23.8l-8.1-6.6L1 24.8z" fill={focused ? color : 'none'} stroke={focused ? 'none' : color} />
    </Svg>
  );
}
