import { StyleSheet, View } from 'react-native';

import { PlainText } from '../PlainText';


/** A named value as it is, for those who look for the reason of something. */
export function DebugRow({ name, value }: { name: string; value: unknown }) {
  return (
    <View style={styles.row}>
      <PlainText style={styles.name}>{`${name}:`}</PlainText>
      <PlainText selectable>{textOf(value)}</PlainText>
    </View>
  );
}

function textOf(value: unknown): string {
  switch (typeof value) {
    case 'string':
      return value;
    case 'object':
    case 'boolean':
    case 'number':
      return JSON.stringify(value);
    case 'undefined':
      return '';
    default:
      return 'unknown';
  }
}

const styles = StyleSheet.create({
  row: { marginBottom: 8 },
  name: { fontWeight: '800' },
});
