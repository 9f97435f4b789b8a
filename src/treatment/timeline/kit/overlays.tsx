import { StyleSheet, View } from 'react-native';

import { COLORS } from '#/design/tokens/colors';

interface Props {
  /** Of the surface that it lies on. */
  borderRadius?: number;
}

/** Lies over a surface that can't be used, and takes the touches of all that is under it. */
export function DisabledOverlay({ borderRadius = 12 }: Props) {
  return <View style={[styles.overlay, { borderRadius, backgroundColor: COLORS.WHITE_40 }]} />;
}

/** Lies over a surface while it is held down. */
export function PressedOverlay({ borderRadius = 12 }: Props) {
  return <View style={[styles.overlay, { borderRadius, backgroundColor: COLORS.BLACK_12 }]} />;
}

const styles = StyleSheet.create({ overlay: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } });
