/*
 * Tests the two pure helpers behind the table: the one that drops empty columns and the one that
 * guesses widths.
 */
import { getColumnWidths, removeColumnsWithNoData } from './ScrollableTable';

it('leaves out columns without a word in any row, whatever their header says', () => {
  const content = [
    ['5 mg', ' ', ''],
    ['', '', 'daily'],
  ];
  // "Note" goes because its cells hold nothing but blanks, while the column with an empty header
  // stays for "daily".
  expect(removeColumnsWithNoData({ headers: ['Dose', 'Note', ''], content })).toEqual({
    headers: ['Dose', ''],
    content: [
      ['5 mg', ''],
      ['', 'daily'],
    ],
  });
  expect(removeColumnsWithNoData({ headers: ['Dose'], content: [] })).toEqual({ headers: [], content: [] });
});

it('makes a column as wide as its longest text, within bounds', () => {
  const table = { headers: ['', 'abc', 'a'], content: [['', 'a', 'a text of twenty ch']] };
  // No text leaves the padding of 48, three characters give 45 + 48, and the long text is capped
  // at 120 + 48.
  expect(getColumnWidths(table)).toEqual([48, 93, 168]);
  expect(getColumnWidths(table, { maxContentWidth: 30, fontSize: 10, paddingHorizontal: 1 })).toEqual([2, 32, 32]);
});
