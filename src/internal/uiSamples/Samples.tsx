import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DividerComponent } from '#/design/DividerComponent';
import { BodySmall, HeadlineSmall } from '#/design/typography';

/** A section of samples, each under its own name. */
export function Samples({ title, samples }: { title: string; samples: Record<string, ReactNode> }) {
  return (
    <View style={styles.section}>
      <View accessible accessibilityRole="header">
        <HeadlineSmall>{title}</HeadlineSmall>
      </View>
      {Object.entries(samples).map(([name, sample]) => (
        <View key={name}>
          <BodySmall style={styles.name}>{name}</BodySmall>
          {sample}
        </View>
      ))}
      <DividerComponent />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, marginBottom: 24 },
  name: { marginBottom: 4 },
});
