import { DAY_MILLIS, HOUR_MILLIS, MINUTE_MILLIS, SECOND_MILLIS } from '#/base/time';

/** Up to how long ago each wording holds, and what its number counts. */
const WORDINGS: readonly [limit: number, unit: number, words: string][] = [
  [45 * SECOND_MILLIS, SECOND_MILLIS, 'a few seconds'],
  [90 * SECOND_MILLIS, MINUTE_MILLIS, 'a minute'],
  [45 * MINUTE_MILLIS, MINUTE_MILLIS, '# minutes'],
  [90 * MINUTE_MILLIS, HOUR_MILLIS, 'an hour'],
  [22 * HOUR_MILLIS, HOUR_MILLIS, '# hours'],
  [36 * HOUR_MILLIS, DAY_MILLIS, 'a day'],
  [Infinity, DAY_MILLIS, '# days'],
];

/** "an hour ago". The clocks of server and phone differ: what lies ahead is new. */
export function relativeAge(milliseconds: number): string {
  const [, unit, words] = WORDINGS.find(([limit]) => milliseconds < limit) ?? [0, 1, ''];
  return `${words.replace('#', String(Math.round(milliseconds / unit)))} ago`;
}
