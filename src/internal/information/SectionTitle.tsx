import { StyleSheet, View } from 'react-native';

import { Text } from '#/design/kit';

export function SectionTitle({ children }: { children: string }) {
  return (
    <View accessible accessibilityRole="header">
      <Text style={styles.title}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ title: { marginVertical: 8, fontSize: 20 } });
