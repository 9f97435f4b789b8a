import * as dates from '#/base/dates';
import { setTimeZone } from '#/base/testing';

afterAll(() => setTimeZone());

describe.each([
  ['America/Los_Angeles', -8],
  ['UTC', 0],
  ['Asia/Tokyo', 9],
  ['Pacific/Kiritimati', 14],
])('in %s', (zone, hoursFromUtc) => {
  beforeAll(() => setTimeZone(zone));

  const lateEvening = () => new Date(2024, 2, 31, 23, 30, 5);
  const earlyMorning = () => new Date(2024, 2, 5, 0, 15, 0);

  test('keeps the local day', () => {
    expect(new Date(2024, 0, 1).getTimezoneOffset() + hoursFromUtc * 60).toBe(0);
    expect(dates.convertDateToYYYYMM(lateEvening())).toBe('2024-03');
    expect(dates.convertDateToYYYYMMDD(lateEvening())).toBe('2024-03-31');
    expect(dates.getPaddedMonth(earlyMorning())).toBe('03');
    expect(dates.mmddyyyyStringFromDate(earlyMorning())).toBe('03/05/2024');
    expect(dates.mmddyyyyStringToDate('03/05/2024')).toEqual(new Date(2024, 2, 5));
    expect(dates.convertYYYYMMDDToDateString('2024-03-05')).toBe('March 5, 2024');
    expect(dates.convertDateToMonthDateYearTimeFormat('2024-03-05')).toBe('Mar 5th, 2024 at 12:00 am');
    expect(dates.convertDateTo24HourTime(lateEvening())).toBe('23:30:05');
  });

  test('sends a day to the server and gets the same one back', () => {
    for (const day of [lateEvening(), earlyMorning()]) {
      const sent = dates.processDateToExcludeTimezone(day).toISOString();
      expect(sent).toBe(`${dates.convertDateToYYYYMMDD(day)}T00:00:00.000Z`);
      expect(dates.convertDateToYYYYMMDD(dates.removeUtcIndicatorFromDate(sent) ?? new Date(0))).toBe(sent.slice(0, 10));
    }
  });
});

test('tells the month in UTC', () => {
  setTimeZone('America/Los_Angeles');
  expect(dates.convertDateToYYYYMMInUTC(new Date(2024, 2, 31, 20))).toBe('2024-04');
});

test.each([
  ['12:00:00', '12:00 PM'],
  ['00:05:00', '12:05 AM'],
  ['09:07', '9:07 AM'],
  ['13:30:00', '1:30 PM'],
])('reads %s as %s', (time, text) => {
  expect(dates.convert24HourTimeTo12HourTime(time)).toBe(text);
});

test('knows times of day', () => {
  expect(['09:00:00', '23:59:59'].every(dates.is24HourTimeFormat)).toBe(true);
  expect(['24:00:00', '9:00:00', '09:00', '09:60:00'].some(dates.is24HourTimeFormat)).toBe(false);
  expect(dates.convertDateTo24HourTime(dates.convert24HourTimeToDate('07:08:09'))).toBe('07:08:09');
  expect(dates.convert24HourTimeToDate('07:08').getTime()).toBeNaN();
});

test.each([
  ['America/New_York', 'EST', 'EDT'],
  ['Europe/Paris', 'CET', 'CEST'],
  ['Asia/Kolkata', 'IST', 'IST'],
  ['Asia/Tokyo', 'JST', 'JST'],
])('names the zone %s %s in winter and %s in summer', (zone, winter, summer) => {
  expect(dates.getTimezoneAbbreviation(zone, new Date('2024-01-15'))).toBe(winter);
  expect(dates.getTimezoneAbbreviation(zone, new Date('2024-07-15'))).toBe(summer);
});
