import { isValid, parseISO } from 'date-fns';

import {
  convert24HourTimeToDate,
  convertDateTo24HourTime,
  is24HourTimeFormat,
  processDateToExcludeTimezone,
  removeUtcIndicatorFromDate,
} from '#/base/dates';

import type { DateInputProps } from '../questionParams';

type Mode = NonNullable<DateInputProps['mode']>;

const PLACEHOLDERS: Record<Mode, string> = {
  date: 'mm/dd/yyyy',
  time: 'hh:mm am/pm',
  datetime: 'mm/dd/yyyy, hh:mm am/pm',
};

export function getInitialPlaceholderText(mode: Mode): string {
  return PLACEHOLDERS[mode];
}

/** The answer given earlier, as the picker shows it. Nothing when it can't be read. */
export function convertCurrentAnswerToDate({
  mode = 'date',
  currentAnswer,
  excludeTimezone,
}: DateInputProps): Date | undefined {
  const date = readAnswer(currentAnswer, mode === 'date' && excludeTimezone === true, mode === 'time');
  return isValid(date) ? date : undefined;
}

function readAnswer(answer: Date | string | undefined, isCalendarDay: boolean, isTime: boolean): Date | undefined {
  if (isCalendarDay) return removeUtcIndicatorFromDate(answer);
  if (typeof answer !== 'string') return answer;
  return isTime && is24HourTimeFormat(answer) ? convert24HourTimeToDate(answer) : parseISO(answer);
}

/** What the server gets for a picked moment. */
export function processSelectedDate(
  date: Date | undefined,
  { mode = 'date', excludeTimezone }: Pick<DateInputProps, 'mode' | 'excludeTimezone'>,
): Date | string | undefined {
  if (date && mode === 'time') return convertDateTo24HourTime(date);
  return mode === 'date' && excludeTimezone ? processDateToExcludeTimezone(date) : date;
}
