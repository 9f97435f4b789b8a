import { addDays, addMonths, format } from 'date-fns';

import { DAY_MILLIS, MINUTE_MILLIS } from '#/base/time';

import type { SymptomOccurrence } from '../loggedSymptoms';
import { colors } from './colors';
import { TimePeriodUnit, type TimePeriodOption } from './timePeriods';

type CountKey = (typeof colors)[number]['countKey'];
type Counts = Record<CountKey, number>;

/** How many symptoms of each severity were logged in one column's time. */
export interface ChartColumn extends Counts {
  dateRange: string;
}

export type CountedOccurrence = Pick<SymptomOccurrence, 'time' | 'severity'>;

/** One column for each day, week or month from the start to the end. */
export function getChartData(
  start: Date,
  end: Date,
  { timePeriodUnits }: TimePeriodOption,
  occurrences: readonly CountedOccurrence[],
): ChartColumn[] {
  const isMonthly = timePeriodUnits === TimePeriodUnit.MONTHS;
  const numberOf = isMonthly ? monthNumber : dayNumber;
  const counts = countsOf(occurrences)[isMonthly ? 'months' : 'days'];
  const columns: ChartColumn[] = [];
  let last: number;
  do {
    const { from, to, dateRange } = columnAt(start, columns.length, timePeriodUnits);
    last = numberOf(to);
    const column = { dateRange, ...noCounts() };
    for (let position = numberOf(from); position <= last; position += 1) addCounts(column, counts.get(position));
    columns.push(column);
  } while (last < numberOf(end));
  return columns;
}

function columnAt(start: Date, index: number, units: TimePeriodOption['timePeriodUnits']) {
  if (units === TimePeriodUnit.MONTHS) {
    const month = addMonths(start, index);
    return { from: month, to: month, dateRange: format(month, 'MMM') };
  }
  if (units === TimePeriodUnit.DAYS) {
    const day = addDays(start, index);
    return { from: day, to: day, dateRange: format(day, 'MMM dd') };
  }
  const [from, to] = [addDays(start, 7 * index), addDays(start, 7 * index + 6)];
  return { from, to, dateRange: `${format(from, 'MM/dd')} to ${format(to, 'MM/dd')}` };
}

/** What stands between the arrows. */
export function getCurrentTimePeriodLabel(start: Date, end: Date, { timePeriodUnits }: TimePeriodOption): string {
  const pattern = timePeriodUnits === TimePeriodUnit.MONTHS ? 'MMMM' : 'MMMM dd';
  return `${format(start, pattern)} - ${format(end, pattern)}`;
}

interface Index {
  days: Map<number, Counts>;
  months: Map<number, Counts>;
}

/** Years of symptoms are read once, not at each press on an arrow. */
const indexes = new WeakMap<readonly CountedOccurrence[], Index>();

function countsOf(occurrences: readonly CountedOccurrence[]): Index {
  const known = indexes.get(occurrences);
  if (known) return known;
  const index: Index = { days: new Map(), months: new Map() };
  for (const { time, severity } of occurrences) {
    const key = colors.find(({ severityValue }) => severityValue === severity)?.countKey;
    if (!key || !time) continue;
    const moment = new Date(time);
    countIn(index.days, dayNumber(moment), key);
    countIn(index.months, monthNumber(moment), key);
  }
  indexes.set(occurrences, index);
  return index;
}

function countIn(counts: Map<number, Counts>, position: number, key: CountKey): void {
  const place = counts.get(position) ?? noCounts();
  place[key] += 1;
  counts.set(position, place);
}

function addCounts(column: Counts, counts?: Counts): void {
  for (const { countKey } of colors) column[countKey] += counts?.[countKey] ?? 0;
}

const noCounts = (): Counts => ({ mildSevCount: 0, moderateSevCount: 0, severeSevCount: 0, verySevereSevCount: 0 });

/** Days and months of the phone's own calendar, counted through. */
const dayNumber = (date: Date) => Math.floor((date.getTime() - date.getTimezoneOffset() * MINUTE_MILLIS) / DAY_MILLIS);
const monthNumber = (date: Date) => 12 * date.getFullYear() + date.getMonth();
