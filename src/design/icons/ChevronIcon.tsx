import { useId } from 'react';
import type { NumberProp } from 'react-native-svg';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

import { useAppTheme } from '../theme';

interface Props {
  /** The gradient begins with the first colour and has hardly left it where the chevron ends. */
  startColor?: string;
  endColor?: string;
  /** Anything but "right" and "left" leaves the canvas empty. */
  direction?: string;
  width?: NumberProp;
  height?: NumberProp;
  /** Paints the chevron white, so that it keeps its place unseen. */
  hidden?: boolean;
}

const outlines = new Map([
  ['right', 'M1 1l10 10L1 21'],
  ['left', 'M12 22L2 12 12 2'],
]);

export function ChevronIcon({ startColor, endColor, direction = 'right', width = '14', height = '24', hidden }: Props) {
  const { colors } = useAppTheme();
  const gradientId = useId();
  const outline = outlines.get(direction);
  return (
    <Svg width={width} height={height} viewBox="0 0 14 24">
      <Defs>
        <LinearGradient id={gradientId} x1={0} y1={0} x2={0} y2={14}>
          <Stop offset={0} stopColor={hidden ? '#fff' : startColor || colors.brandGradientStart} />
          <Stop offset={1} stopColor={hidden ? '#fff' : endColor || colors.brandGradientFinish} />
        </LinearGradient>
      </Defs>
      {outline ? <Path d={outline} fill="none" stroke={`url(#${gradientId})`} strokeWidth={2} /> : null}
    </Svg>
  );
}
