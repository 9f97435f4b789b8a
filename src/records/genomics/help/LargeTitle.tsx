import { StyleSheet, View } from 'react-native';

import { LegacyLargeTitle } from '#/design/typography';

export function LargeTitle({ children }: { children: string }) {
  return (
    <View accessible accessibilityRole="header" style={styles.block}>
      <LegacyLargeTitle>{children}</LegacyLargeTitle>
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: 24 } });
