import { StyleSheet, useWindowDimensions, View, type DimensionValue } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';

import { PassingLight } from '../home/ShimmeringBlock';

/** Widths of the title and the subtitle, height of the card. */
const SECTIONS = [
  { title: 120, subtitle: 220, card: 220 },
  { title: 200, subtitle: 300, card: 180 },
  { title: 150, subtitle: 250, card: 100 },
];

/** Over the lower part of the first card. */
const TEXT_BARS = [
  { width: '70%', height: 20 },
  { width: '55%', height: 18 },
  { width: '40%', height: 18 },
  { width: 100, height: 20, radius: 10 },
] as const;

/** Discover before its first answer. */
export function ResourcesPageSkeletonState({ testID }: { testID?: string }) {
  const { width } = useWindowDimensions();
  return (
    <StandardPage
      testID={testID}
      disableScroll
      disableTopPadding
      disableHorizontalPadding
      disableHeaderVerticalMargins
    >
      <View accessible accessibilityRole="progressbar" accessibilityLabel="Loading" style={styles.page}>
        {SECTIONS.map(({ title, subtitle, card }, index) => (
          <View key={title} style={styles.section}>
            <Bar width={title} height={32} />
            <Bar width={subtitle} height={20} />
            <View style={[styles.card, { width: width - 2 * SPACING.SMALL, height: card }]}>
              {index === 0 ? TEXT_BARS.map((bar) => <Bar key={bar.width} {...bar} isOnCard />) : null}
            </View>
          </View>
        ))}
        <PassingLight />
      </View>
    </StandardPage>
  );
}

interface BarProps {
  width: DimensionValue;
  height: number;
  radius?: number;
  isOnCard?: boolean;
}

function Bar({ width, height, radius = 4, isOnCard = false }: BarProps) {
  return (
    <View
      style={[styles.shape, isOnCard && styles.onCard, { width, height, maxWidth: '100%', borderRadius: radius }]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  section: { gap: SPACING.TINY, marginHorizontal: SPACING.SMALL, marginVertical: SPACING.BASE },
  shape: { backgroundColor: '#E5E7EB' },
  card: { justifyContent: 'flex-end', gap: SPACING.TINY, padding: SPACING.SMALL, borderRadius: 12, backgroundColor: '#E5E7EB' },
  onCard: { backgroundColor: '#F3F4F6' },
});
