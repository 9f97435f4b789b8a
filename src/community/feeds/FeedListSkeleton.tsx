import { StyleSheet, View, type DimensionValue } from 'react-native';

import { PassingLight } from '#/content/home/ShimmeringBlock';
import { DividerComponent } from '#/design/DividerComponent';

import { groupStyle } from './groupStyle';

const LINES = [
  { width: '80%', height: 20 },
  { width: '60%', height: 14 },
  { width: '40%', height: 12 },
] as const;

/** Keeps the place of feeds that are on their way. */
export function FeedListSkeleton() {
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel="Loading" testID="FeedListSkeleton" style={styles.list}>
      {[1, 2, 3, 4].map((group) => (
        <View key={group} style={groupStyle}>
          <Bar width={120} height={20} />
          <DividerComponent disableTopMargin />
          <Row />
          <DividerComponent disableTopMargin />
          <Row />
          <DividerComponent disableTopMargin />
        </View>
      ))}
      <PassingLight />
    </View>
  );
}

function Row() {
  return (
    <View style={styles.row}>
      <Bar width={48} height={48} borderRadius={8} />
      <View style={styles.lines}>
        {LINES.map((line) => (
          <Bar key={line.width} {...line} />
        ))}
      </View>
    </View>
  );
}

const Bar = (size: { width: DimensionValue; height: number; borderRadius?: number }) => <View style={[styles.bar, size]} />;

const styles = StyleSheet.create({
  list: { flex: 1, overflow: 'hidden' },
  row: { flexDirection: 'row', gap: 16 },
  lines: { flex: 1, gap: 8 },
  bar: { borderRadius: 4, backgroundColor: '#E5E7EB' },
});
