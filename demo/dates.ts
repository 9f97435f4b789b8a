/** Sample data is dated from the moment it is asked for, so that it never grows old. */
export function daysFromToday(days: number, hour = 12): string {
  const date = new Date();
  date.setDate(date.getDate() + days);
  date.setHours(hour, 0, 0, 0);
  return date.toISOString();
}

/** The day itself, as the app sends and expects the days of a diagnosis. */
export function calendarDay(daysFromNow: number): string {
  // Sweden writes dates as the app does.
  return `${new Date(daysFromToday(daysFromNow)).toLocaleDateString('sv-SE')}T00:00:00.000Z`;
}

export function minutesAgo(minutes: number): string {
  return new Date(Date.now() - minutes * 60_000).toISOString();
}

/** "Tomorrow" or the weekday. */
export function dayName(daysFromNow: number): string {
  if (daysFromNow === 1) return 'Tomorrow';
  return new Date(daysFromToday(daysFromNow)).toLocaleDateString('en-US', { weekday: 'long' });
}
