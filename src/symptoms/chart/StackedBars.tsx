import { StyleSheet, View } from 'react-native';

import { Caption } from '#/design/typography';

import type { ChartColumn } from './chartData';
import { colors } from './colors';

interface Props {
  columns: ChartColumn[];
  /** The scale reaches at least up to here. */
  leastTop: number;
}

const HEIGHT = 175;
const INSETS = { top: 5, bottom: 1.5, left: 25, right: 2.5 };
const MOST_LINES = 10;

/** Columns of counts, stacked by severity, over a grid. */
export function StackedBars({ columns, leastTop }: Props) {
  const top = Math.max(leastTop, ...columns.map(totalOf));
  const heightOf = (count: number) => (count / top) * (HEIGHT - INSETS.top - INSETS.bottom);

  return (
    <View style={styles.chart}>
      <View aria-hidden style={styles.axis}>
        <Caption style={styles.axisTitle}>Total # of Symptoms</Caption>
      </View>
      <View style={styles.plot}>
        <View aria-hidden style={styles.grid}>
          {gridValues(top).map((value) => (
            <View key={value} style={[styles.gridLine, { bottom: INSETS.bottom + heightOf(value) }]}>
              {value > 0 ? <Caption style={styles.value}>{value}</Caption> : null}
            </View>
          ))}
        </View>
        <View style={styles.columns}>
          {columns.map((column) => (
            <View
              key={column.dateRange}
              accessible
              accessibilityRole="image"
              accessibilityLabel={`${column.dateRange}: ${spokenCounts(column)}`}
              style={styles.column}
            >
              <View style={styles.bars}>
                <View style={styles.columnLine} />
                {colors.map(({ countKey, color }) => (
                  <View key={countKey} style={[styles.bar, { height: heightOf(column[countKey]), backgroundColor: color }]} />
                ))}
              </View>
              <Caption numberOfLines={3} style={styles.columnLabel}>
                {onLines(column.dateRange)}
              </Caption>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
}

const totalOf = (column: ChartColumn) => colors.reduce((total, { countKey }) => total + column[countKey], 0);

function spokenCounts(column: ChartColumn): string {
  const counts = colors.flatMap(({ countKey, label }) => (column[countKey] > 0 ? [`${column[countKey]} ${label}`] : []));
  return counts.length > 0 ? counts.join(', ') : 'none';
}

/** Whole numbers at even distances, from 0 up. */
function gridValues(top: number): number[] {
  const steps = [1, 2, 5].flatMap((step) => [step, step * 10, step * 100, step * 1000]).sort((one, other) => one - other);
  const step = steps.find((one) => top / one <= MOST_LINES / 2) ?? top;
  return Array.from({ length: Math.floor(top / step) + 1 }, (_, index) => index * step);
}

/** "Mar 07" stands on two lines, "03/01 to 03/07" on three. */
function onLines(dateRange: string): string {
  return dateRange.includes(' to ') ? dateRange.replace(' to ', '\nto\n') : dateRange.replace(' ', '\n');
}

const GRID = 'rgba(0, 0, 0, 0.2)';

const styles = StyleSheet.create({
  chart: { flexDirection: 'row' },
  axis: { width: 20, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  axisTitle: { width: HEIGHT, textAlign: 'center', letterSpacing: 0, transform: [{ rotate: '-90deg' }] },
  plot: { flex: 1 },
  grid: { position: 'absolute', top: 0, left: 0, right: 0, height: HEIGHT },
  gridLine: { position: 'absolute', left: '6%', right: 0, height: 1, backgroundColor: GRID },
  value: { position: 'absolute', right: '100%', bottom: -8, paddingRight: 3, letterSpacing: 0 },
  columns: { flexDirection: 'row', paddingLeft: INSETS.left, paddingRight: INSETS.right },
  column: { flex: 1 },
  bars: { height: HEIGHT, paddingBottom: INSETS.bottom, flexDirection: 'column-reverse', alignItems: 'center' },
  columnLine: { ...StyleSheet.absoluteFill, left: '50%', width: 1, right: undefined, backgroundColor: GRID },
  bar: { width: '30%' },
  columnLabel: { textAlign: 'center', letterSpacing: 0 },
});
