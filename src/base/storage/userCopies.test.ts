/*
 * Uses a fake clock to test the age limit to the millisecond: a copy stamped 1000 still serves
 * exactly one day later, but not at 1001 plus a day.
 */
import { DAY_MILLIS } from '../time';
import { readCopy, storeCopy, userServiceStorage } from './userCopies';

afterEach(() => jest.useRealTimers());

test('a copy serves for a day, and only while it can be read', () => {
  jest.useFakeTimers({ now: 1000 });
  storeCopy('profile', { id: 7 });
  jest.setSystemTime(1000 + DAY_MILLIS);
  expect(readCopy('profile')).toEqual({ id: 7 });
  jest.setSystemTime(1001 + DAY_MILLIS);
  expect(readCopy('profile')).toBeUndefined();

  storeCopy('profile', { id: 7 });
  // Replaces only the text; the stamp stays fresh, so undefined can only come from the failed
  // parse.
  userServiceStorage.set('last-fetched-profile-data', '{"id":');
  expect(readCopy('profile')).toBeUndefined();
});
