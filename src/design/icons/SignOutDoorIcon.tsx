/*
 * Draws a fixed picture from plain shapes, without props. It takes 70% of its parent's width and
 * is hidden from screen readers.
 */
import Svg, { Circle, Path, Rect } from 'react-native-svg';

const NAVY = '#162937';
/**
 * The literal type from `as const` lets `strokeLinejoin` pass where a plain string would not.
 */
const outline = { stroke: NAVY, strokeWidth: 1.5, strokeLinejoin: 'round' } as const;

/** An open door with an arrow that points in. */
export function SignOutDoorIcon() {
  // The arrow comes last because its tip at x = 50 lies over the door frame, which starts at x =
  // 34.
  return (
    <Svg viewBox="0 0 96 96" width="70%" height={50} style={{ alignSelf: 'center' }} aria-hidden>
      <Circle cx={52} cy={46} r={38} fill="#A9BED9" />
      <Rect x={34} y={18} width={34} height={66} fill="white" {...outline} />
      <Path d="M68 18 L86 25 V90 L68 84 Z" fill="white" {...outline} />
      <Circle cx={73} cy={55} r={1.8} fill={NAVY} />
      <Path d="M2 84 H94" {...outline} strokeLinecap="round" />
      <Path d="M4 44 H30 V34 L50 50 L30 66 V56 H4 Z" fill="#FF7958" {...outline} />
    </Svg>
  );
}
