import { ScrollView, StyleSheet } from 'react-native';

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

const PADDING_HORIZONTAL = 24;
const MAX_CONTENT_WIDTH = 120;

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
  const widths = getColumnWidths(table, { maxContentWidth: MAX_CONTENT_WIDTH * getScaledSize() });

  const drawn = (
    <DataTable style={styles.table}>
      <DataTable.Header style={styles.header}>
        {table.headers.map((header, column) => (
          <DataTable.Title
            key={column}
            numberOfLines={4}
            style={[styles.column, { flexBasis: widths[column] }, styles.title]}
            textStyle={styles.titleText}
          >
            {header}
          </DataTable.Title>
        ))}
      </DataTable.Header>
      {table.content.map((cells, row) => (
        <DataTable.Row key={row} style={[styles.row, row % 2 === 1 && styles.shadedRow]}>
          {cells.map((cell, column) => (
            <DataTable.Cell
              key={column}
              style={[styles.column, { flexBasis: widths[column] }, styles.cell, column > 0 && styles.dividedCell]}
            >
              <Text style={styles.cellText}>{cell}</Text>
            </DataTable.Cell>
          ))}
        </DataTable.Row>
      ))}
    </DataTable>
  );
  return scrollable ? <ScrollView horizontal>{drawn}</ScrollView> : drawn;
}

const styles = StyleSheet.create({
  table: { borderWidth: 1, borderColor: COLORS.LIGHTEST_GRAY, marginTop: 16, marginBottom: 32 },
  header: { paddingHorizontal: 0, backgroundColor: COLORS.TABLE_TITLE_BG },
  column: { flexGrow: 0, flexShrink: 0 },
  title: {
    paddingHorizontal: PADDING_HORIZONTAL,
    paddingVertical: 14,
    borderBottomWidth: 2,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  titleText: { color: COLORS.BLACK_87, fontSize: 15 },
  row: { paddingHorizontal: 0 },
  shadedRow: { backgroundColor: COLORS.TABLE_CELL_BG },
  cell: { paddingHorizontal: PADDING_HORIZONTAL, paddingVertical: 12 },
  dividedCell: { borderLeftWidth: 1, borderLeftColor: COLORS.LIGHTEST_GRAY },
  cellText: { color: COLORS.BLACK_60, fontSize: 14 },
});
