import { setTimeZone } from '#/base/testing';

import defaultPicture from '../img/default-profile-picture.png';

import { dateInWords } from './DateText';
import { getProfileImage } from './getProfileImage';
import { patientStreamId } from './patientStreamId';

const now = new Date('2026-06-20T12:00:00Z');

// At noon UTC the next day begins there.
beforeAll(() => setTimeZone('Pacific/Auckland'));
afterAll(() => setTimeZone());

test.each([
  ['2026-06-20T11:59:58.123456', 'a few seconds ago'],
  ['2026-06-20T12:00:30Z', 'a few seconds ago'],
  ['2026-06-20T11:00:00', 'an hour ago'],
  ['2026-06-20T13:00:00+02:00', 'an hour ago'],
  ['2026-06-17T12:00:00', '3 days ago'],
  ['2026-06-05T13:00:00Z', '15 days ago'],
  ['2026-06-05T12:00:00Z', 'June 6'],
  ['2025-07-01T12:00:00Z', 'July 2'],
  ['2025-06-20T12:00:00Z', 'June 21, 2025'],
  ['nonsense', ''],
])('%s is %j', (date, words) => {
  expect(dateInWords(date, now)).toBe(words);
});

test.each([
  [{ user: { first_name: 'Ann', last_name: 'Lee' } }, '/AL.png'],
  [{ user: { firstName: 'Ann' } }, '/A.png'],
  [{ user: { profilePictureSignedImageUrl: 'signed' } }, 'signed'],
  [{ user: {} }, '/.png'],
  [{ uri: 'picture', name: 'Ann Lee' }, 'picture'],
  [{ name: 'Ann Taylor' }, '/A.png'],
  [{ name: 'ann' }, '/A.png'],
  [{ name: '🙂 Ågren' }, `/${encodeURIComponent('Å')}.png`],
])('the picture of %j', ({ user, uri, name }: { user?: object; uri?: string; name?: string }, end) => {
  expect(getProfileImage(user, uri, name)).toEqual({ uri: expect.stringMatching(new RegExp(`${end.replace('.', '\\.')}$`)) });
});

test('nobody without an id has written anything', () => {
  expect([getProfileImage(), patientStreamId({}), patientStreamId({ id: 12, key: 'dev' })]).toEqual([defaultPicture, '', '12']);
});
