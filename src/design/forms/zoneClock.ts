import { TZDate } from '@date-fns/tz';

/**
 * Date pickers show and return the device's own wall clock. These two carry an instant over to a device date that reads
 * as the clock in `zone` does, and back, each with the offset that holds in the zone at that very instant.
 */
export function toDeviceClock(instant: Date, zone: string): Date {
  const clock = new TZDate(instant.getTime(), zone);
  return new Date(clock.getFullYear(), clock.getMonth(), clock.getDate(), clock.getHours(), clock.getMinutes());
}

/** Takes the date of `day` and the time of `clock`. */
export function fromDeviceClock(day: Date, clock: Date, zone: string): Date {
  const [year, month, date] = [day.getFullYear(), day.getMonth(), day.getDate()];
  return new Date(new TZDate(year, month, date, clock.getHours(), clock.getMinutes(), zone).getTime());
}
