import { convertToISOFormat, quickVersionsOf, sortRows, type ContentVersion } from './contentVersions';

const row = (versionName: string, status = 'live'): ContentVersion => ({
  versionName,
  status,
  createdAt: new Date(convertToISOFormat(versionName.split('-')[0] ?? '')),
});
const names = (rows: ContentVersion[]) => rows.map(({ versionName }) => versionName);

test('the newest version comes first, and those without a time last', () => {
  const rows = ['20250305T101500Z-a', 'imported', '20260305T101500Z-b', 'copied', '20250305T101500Z-c'].map((name) => row(name));
  expect(names(sortRows(rows))).toEqual([
    '20260305T101500Z-b',
    '20250305T101500Z-a',
    '20250305T101500Z-c',
    'imported',
    'copied',
  ]);
});

test.each([
  ['test live draft live', { testVersion: '0', liveVersion: '1', latestDraftVersion: '2' }],
  ['live live draft', { liveVersion: '1', latestDraftVersion: '2' }],
  ['draft test live', { latestDraftVersion: '0' }],
  ['archived test', { testVersion: '1' }],
])('of the statuses "%s", newest first, staff are offered %j', (statuses, versions) => {
  expect(quickVersionsOf(statuses.split(' ').map((status, index) => row(String(index), status)))).toEqual(versions);
});

test.each(['20260305T101500Z ', '2026-03-05T101500Z', ''])('"%s" is no time', (text) => {
  expect(convertToISOFormat(text)).toBe(text);
});
