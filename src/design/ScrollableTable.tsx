/*
 * Lays out rows of text as a table whose columns are sized from the text itself. The data goes
 * through the column filter first and the width guess second; header and body cells then look up
 * the same widths by column number, which keeps them aligned. A horizontal scroll view goes around
 * the result unless the caller turns it off.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { Text } from './kit';
import { DataTable } from './kitForms';
import { COLORS } from './tokens/colors';
import { getScaledSize } from './tokens/spacing';

/** Every row has one text for each header. */
export interface TableData {
  headers: string[];
  content: string[][];
}

interface WidthOptions {
  maxContentWidth?: number;
  fontSize?: number;
  paddingHorizontal?: number;
}

/**
 * Used in the width sum and in the styles of titles and cells. The two must agree, or the text
 * gets a different width from the one reckoned.
 */
const PADDING_HORIZONTAL = 24;
const MAX_CONTENT_WIDTH = 120;

/**
 * Headers and cells go through the same test, which looks at a column across the whole content, so
 * they lose the same positions. Without rows there is no data in any column, and the headers go
 * too.
 */
export function removeColumnsWithNoData({ headers, content }: TableData): TableData {
  const hasData = (_cell: string, column: number) => content.some((row) => row[column]?.trim());
  return { headers: headers.filter(hasData), content: content.map((row) => row.filter(hasData)) };
}

/** The width of each column, guessed from its longest text. */
export function getColumnWidths(
  { headers, content }: TableData,
  { maxContentWidth = MAX_CONTENT_WIDTH, fontSize = 15, paddingHorizontal = PADDING_HORIZONTAL }: WidthOptions = {},
) {
  return headers.map((header, column) => {
    const longest = Math.max(header.length, ...content.map((row) => row[column]?.length ?? 0));
    // Allows a full font size per character and caps the text before adding the padding: 3
    // characters give 3 * 15 + 48 = 93, 19 give 120 + 48 = 168.
    return Math.min(longest * fontSize, maxContentWidth) + 2 * paddingHorizontal;
  });
}

interface Props {
  data: TableData;
  scrollable?: boolean;
  noEmptyColumns?: boolean;
}

export function ScrollableTable({ data, scrollable = true, noEmptyColumns = true }: Props) {
  const table = noEmptyColumns ? removeColumnsWithNoData(data) : data;
  // Measures the filtered table, since the widths are looked up by its column numbers. The scaled
  // size raises the cap, not the 15 per character.
  const widths = getColumnWidths(table, { maxContentWidth: MAX_CONTENT_WIDTH * getScaledSize() });

  // The kit's own rows and cells are buttons, which screen readers call disabled.
  const drawn = (
    <DataTable role="table" style={styles.table}>
      <DataTable.Header role="row" style={styles.header}>
        {table.headers.map((header, column) => (
          <View key={column} role="columnheader" style={[styles.title, { width: widths[column] }]}>
            <Text numberOfLines={4} style={styles.titleText}>
              {header}
            </Text>
          </View>
        ))}
      </DataTable.Header>
      {table.content.map((cells, row) => (
        <View key={row} role="row" style={[styles.row, row % 2 === 1 && styles.shadedRow]}>
          {cells.map((cell, column) => (
            <View key={column} role="cell" style={[styles.cell, { width: widths[column] }, column > 0 && styles.dividedCell]}>
              <Text style={styles.cellText}>{cell}</Text>
            </View>
          ))}
        </View>
      ))}
    </DataTable>
  );
  if (!scrollable) return drawn;
  return (
    // A table has nothing else that a keyboard could scroll from.
    <ScrollView horizontal tabIndex={0}>
      {drawn}
    </ScrollView>
  );
}

/**
 * The header's horizontal padding is 0 because the rows have none; an inset would shift the titles
 * away from their columns.
 */
const styles = StyleSheet.create({
  table: { borderWidth: 1, borderColor: COLORS.LIGHTEST_GRAY, marginTop: 16, marginBottom: 32 },
  header: { paddingHorizontal: 0, backgroundColor: COLORS.TABLE_TITLE_BG },
  title: {
    flexDirection: 'row',
    paddingHorizontal: PADDING_HORIZONTAL,
    paddingVertical: 14,
    borderBottomWidth: 2,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  titleText: { color: COLORS.BLACK_87, fontSize: 15, lineHeight: 24, fontWeight: '500', textAlign: 'center' },
  row: {
    flexDirection: 'row',
    minHeight: 48,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.LIGHTEST_GRAY,
  },
  shadedRow: { backgroundColor: COLORS.TABLE_CELL_BG },
  cell: { justifyContent: 'center', paddingHorizontal: PADDING_HORIZONTAL, paddingVertical: 12 },
  dividedCell: { borderLeftWidth: 1, borderLeftColor: COLORS.LIGHTEST_GRAY },
  cellText: { color: COLORS.BLACK_60, fontSize: 14 },
});
