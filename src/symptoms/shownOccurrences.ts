import { getDeviceTimeZone } from '#/base/dates';
import { getQueryData } from '#/base/queries/queryClient';
import { toDeviceClock } from '#/design/forms/zoneClock';

import { dayLabel, showDay, type LoggedSymptoms, type SymptomOccurrence } from './loggedSymptoms';

/** Shows a stored symptom in the log, before that has been read again. */
export function showOccurrence(occurrence: SymptomOccurrence): void {
  const { time = '', timezone = getDeviceTimeZone() } = occurrence;
  showDay(dayLabel(toDeviceClock(new Date(time), timezone)), (day) => ({
    ...day,
    symptomOccurrences: [...day.symptomOccurrences, occurrence].sort(byTime),
  }));
}

/** Shows what has been changed of one; without changes it goes. */
export function showOccurrenceChange(
  id: SymptomOccurrence['id'],
  change?: (before: SymptomOccurrence) => Partial<SymptomOccurrence>,
): void {
  const { symptomDays = [] } = getQueryData<LoggedSymptoms>(['loggedSymptoms']) ?? {};
  for (const { groupLabel, symptomOccurrences } of symptomDays) {
    const before = symptomOccurrences.find((one) => one.id === id);
    if (!before) continue;
    showDay(groupLabel, (day) => ({ ...day, symptomOccurrences: day.symptomOccurrences.filter((one) => one.id !== id) }));
    if (change) showOccurrence({ ...before, ...change(before) });
  }
}

/** The latest first. */
function byTime({ time: one = '' }: SymptomOccurrence, { time: other = '' }: SymptomOccurrence): number {
  return Date.parse(other) - Date.parse(one);
}
