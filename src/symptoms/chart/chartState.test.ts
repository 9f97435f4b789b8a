import { getCurrentTimePeriodLabel } from './chartData';
import { initialChartState, reducer, type ChartAction } from './chartState';
import { TimePeriodOptions, type TimePeriodOption } from './timePeriods';

const { WEEKLY, MONTHLY } = TimePeriodOptions;

const occurrence = (day: string, severity?: number) => ({ time: new Date(`${day}`).toISOString(), severity });
const logged = [
  occurrence('2024-03-07T23:30', 4),
  occurrence('2024-03-07T00:05', 1),
  occurrence('2024-03-01T12:00', 2),
  occurrence('2024-02-29T12:00', 3),
  occurrence('2024-03-05T12:00', 7),
  occurrence('2024-03-05T12:00'),
  occurrence('2023-09-01T00:00', 1),
];

beforeEach(() => void jest.useFakeTimers({ now: new Date('2024-03-07T15:00') }));

function chartAfter(...actions: ChartAction[]) {
  const state = actions.reduce(reducer, initialChartState(logged));
  const { startOfDateRange, endOfDateRange, selectedTimePeriodOption, chartData } = state;
  const columns = chartData.map(({ dateRange, mildSevCount, moderateSevCount, severeSevCount, verySevereSevCount }) =>
    [dateRange, mildSevCount, moderateSevCount, severeSevCount, verySevereSevCount].join(' '),
  );
  return [getCurrentTimePeriodLabel(startOfDateRange, endOfDateRange, selectedTimePeriodOption), ...columns];
}

const switchTo = (selectedOption: TimePeriodOption): ChartAction => ({ type: 'switchedSelectedTimePeriodOption', selectedOption });

test.each<[string, ChartAction[], string[]]>([
  ['first', [], ['March 01 - March 07', 'Mar 01 0 1 0 0', 'Mar 07 1 0 0 1']],
  ['a day earlier', [{ type: 'shiftedTimeBack' }], ['February 29 - March 06', 'Feb 29 0 0 1 0', 'Mar 06 0 0 0 0']],
  ['by weeks', [switchTo(WEEKLY)], ['January 19 - March 07', '01/19 to 01/25 0 0 0 0', '03/01 to 03/07 1 1 0 1']],
  ['by months', [switchTo(MONTHLY)], ['September - March', 'Sep 1 0 0 0', 'Mar 1 1 0 1']],
  [
    'back at today',
    [switchTo(MONTHLY), { type: 'shiftedTimeForward' }, { type: 'resetTimePeriod' }],
    ['September - March', 'Sep 1 0 0 0', 'Mar 1 1 0 1'],
  ],
  [
    'with what is new',
    [{ type: 'shiftedTimeBack' }, { type: 'occurrencesUpdated', newData: [occurrence('2024-03-06T08:00', 2)] }],
    ['February 29 - March 06', 'Feb 29 0 0 0 0', 'Mar 06 0 1 0 0'],
  ],
])('seven columns %s', (_name, actions, [label, first, last]) => {
  const chart = chartAfter(...actions);
  expect(chart).toHaveLength(8);
  expect([chart[0], chart[1], chart[7]]).toEqual([label, first, last]);
});

test('a chart left open overnight moves on with the day, unless the arrows have moved it', () => {
  const open = initialChartState(logged);
  const moved = reducer(open, { type: 'shiftedTimeBack' });
  jest.setSystemTime(new Date('2024-03-08T07:00'));
  expect(reducer(open, { type: 'dayChanged' }).chartData.at(-1)?.dateRange).toBe('Mar 08');
  expect(reducer(moved, { type: 'dayChanged' })).toBe(moved);
});
