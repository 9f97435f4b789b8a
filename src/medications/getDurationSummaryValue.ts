import { convertYYYYMMDDToDateString } from '#/base/dates';

type MaybeDay = string | null | undefined;

/** Two lines; nothing when both days are absent, unless they are always wanted. Null counts as a day that isn't known. */
export function getDurationSummaryValue(startDate: MaybeDay, endDate: MaybeDay, always = false): string | undefined {
  if (startDate === undefined && endDate === undefined && !always) return undefined;
  const write = (day: MaybeDay) => (day ? convertYYYYMMDDToDateString(day) : 'unknown');
  return `Start date: ${write(startDate)}\nEnd date: ${write(endDate)}`;
}
