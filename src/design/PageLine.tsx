/*
 * Draws a line across its parent's full width, 1 high, in the theme's secondary colour.
 */
import { StyleSheet, View } from 'react-native';

import { useAppTheme } from './theme';

export function PageLine() {
  return <View style={[styles.line, { backgroundColor: useAppTheme().colors.secondary }]} />;
}

const styles = StyleSheet.create({
  line: { width: '100%', height: 1 },
});
