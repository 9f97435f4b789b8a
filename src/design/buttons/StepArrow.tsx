import { Image, StyleSheet, View } from 'react-native';

import caretDown from '../../img/caret-down.png';

/** The arrow that joins two steps. */
export function StepArrow({ color = 'red' }: { color?: string }) {
  return (
    <View style={styles.column}>
      <View style={[styles.line, { backgroundColor: color }]} />
      <View style={[styles.circle, { backgroundColor: color }]}>
        <Image source={caretDown} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  line: { width: 1, height: 35 },
  circle: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
});
