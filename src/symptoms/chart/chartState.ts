import { add, isSameDay } from 'date-fns';

import { getChartData, type ChartColumn, type CountedOccurrence } from './chartData';
import { TimePeriodOptions, type TimePeriodOption } from './timePeriods';

export interface ChartState {
  symptomOccurrenceData: readonly CountedOccurrence[];
  selectedTimePeriodOption: TimePeriodOption;
  startOfDateRange: Date;
  endOfDateRange: Date;
  /** Whether the arrows have moved the period away from today. */
  isShifted: boolean;
  chartData: ChartColumn[];
}

export type ChartAction =
  | { type: 'switchedSelectedTimePeriodOption'; selectedOption: TimePeriodOption }
  | { type: 'shiftedTimeBack' }
  | { type: 'shiftedTimeForward' }
  | { type: 'resetTimePeriod' }
  | { type: 'dayChanged' }
  | { type: 'occurrencesUpdated'; newData: readonly CountedOccurrence[] };

export function initialChartState(symptomOccurrenceData: readonly CountedOccurrence[]): ChartState {
  return counted({ symptomOccurrenceData, ...untilToday(TimePeriodOptions.DAILY) });
}

export function reducer(state: ChartState, action: ChartAction): ChartState {
  switch (action.type) {
    case 'switchedSelectedTimePeriodOption':
      return counted({ ...state, ...untilToday(action.selectedOption) });
    case 'shiftedTimeBack':
      return counted(shifted(state, -1));
    case 'shiftedTimeForward':
      return counted(shifted(state, 1));
    case 'resetTimePeriod':
      return counted({ ...state, ...untilToday(state.selectedTimePeriodOption) });
    case 'dayChanged':
      if (state.isShifted || isSameDay(state.endOfDateRange, new Date())) return state;
      return counted({ ...state, ...untilToday(state.selectedTimePeriodOption) });
    case 'occurrencesUpdated':
      // The chart tells them when it is first drawn, too.
      return action.newData === state.symptomOccurrenceData ? state : counted({ ...state, symptomOccurrenceData: action.newData });
    default:
      return state;
  }
}

function untilToday(selectedTimePeriodOption: TimePeriodOption) {
  const { startDate, endDate } = selectedTimePeriodOption;
  return { selectedTimePeriodOption, startOfDateRange: startDate, endOfDateRange: endDate, isShifted: false };
}

function shifted(state: ChartState, count: number): ChartState {
  const step = { [state.selectedTimePeriodOption.timePeriodUnits]: count };
  return {
    ...state,
    startOfDateRange: add(state.startOfDateRange, step),
    endOfDateRange: add(state.endOfDateRange, step),
    isShifted: true,
  };
}

function counted(state: Omit<ChartState, 'chartData'>): ChartState {
  const { startOfDateRange, endOfDateRange, selectedTimePeriodOption, symptomOccurrenceData } = state;
  return {
    ...state,
    chartData: getChartData(startOfDateRange, endOfDateRange, selectedTimePeriodOption, symptomOccurrenceData),
  };
}
