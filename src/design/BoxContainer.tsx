/*
 * Offers one bordered box in two forms, a plain view and a touchable, sharing the same style and
 * themed border.
 */
import { StyleSheet, TouchableOpacity, View, type TouchableOpacityProps, type ViewProps } from 'react-native';

import { useAppTheme } from './theme';

/**
 * A hook, since the color depends on the current theme and can't sit in the static styles.
 */
function useBorder() {
  return { borderColor: useAppTheme().colors.borderColorOnSurface };
}

function Box({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[styles.box, useBorder(), style]} />;
}

function Link({ style, ...rest }: TouchableOpacityProps) {
  // The role stands before `rest`, so a caller can override it.
  return <TouchableOpacity accessibilityRole="button" {...rest} style={[styles.box, useBorder(), style]} />;
}

/** A bordered box, plain or to be pressed. */
export const BoxContainer = { box: Box, link: Link };

const styles = StyleSheet.create({
  box: { marginVertical: 10, borderWidth: 1, borderRadius: 2, padding: 15 },
});
