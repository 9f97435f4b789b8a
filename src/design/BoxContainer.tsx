import type { TouchableOpacityProps, ViewProps } from 'react-native';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { useAppTheme } from '#/design/theme';

const useBorder = () => ({ borderColor: useAppTheme().colors.borderColorOnSurface });

const Box = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.box, useBorder(), style]} />;

const Link = ({ style, ...rest }: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityRole="button" {...rest} style={[styles.box, useBorder(), style]} />
);

/** A bordered box, plain or to be pressed. */
export const BoxContainer = { box: Box, link: Link };

const styles = StyleSheet.create({
  box: { marginVertical: 10, borderWidth: 1, borderRadius: 2, padding: 15 },
});
