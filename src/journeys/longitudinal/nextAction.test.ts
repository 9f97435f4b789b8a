import { localEvents } from '#/platform/localEvents';

import { getNextActionInSequence, isJourneyTrackerKey, RESTORE_ENTRY_POINT } from './nextAction';
import { readStateResponse } from './types';

const open = (routeName: string) => ({ type: 'navigate', payload: { routeName } });
const section = (key: string, ...actions: unknown[]) => ({
  key,
  steps: actions.map((action, index) => ({ key: `${key}${index}`, action })),
});

const P = section('P', open('p1'), open('p2'));
const Q = section('Q');
const R = section('R', open('r1'));
const WITHOUT_ACTION = section('X', undefined, open('x2'));

test.each([
  ['in the target section', 'P', [P, Q, R], open('p1')],
  ['after an empty one', 'Q', [P, Q, R], open('r1')],
  ['round to the start', 'Q', [P, Q, section('R')], open('p1')],
  ['from the start for an unknown section', 'unknown', [Q, P, R], open('p1')],
  ['in the current section when none is named', undefined, [P, Q, R], open('r1')],
  ['nowhere when the first step found opens nothing', 'X', [P, WITHOUT_ACTION, R], RESTORE_ENTRY_POINT],
  ['nowhere without steps', 'P', [section('P'), Q], RESTORE_ENTRY_POINT],
  ['nowhere without sections', 'P', [], RESTORE_ENTRY_POINT],
])('the next step is looked for %s', (_where, sectionKey, sequence, expected) => {
  const { result } = readStateResponse({ result: { value: { progress: 10, currentSectionKey: 'R', sequence } } });
  expect(getNextActionInSequence(result?.value, sectionKey)).toEqual(expected);
  expect(localEvents.errors).toEqual([]);
});

test('without a state the way leads back to where the journey began, and somebody hears of it', () => {
  expect(getNextActionInSequence(undefined, 'P')).toBe(RESTORE_ENTRY_POINT);
  expect(localEvents.errors).toHaveLength(1);
});

test.each([null, 'text', { result: null }, { result: { value: { sequence: 'none' } } }])(
  'reads %j without failing',
  (body) => {
    expect(readStateResponse(body).result?.value?.sequence ?? []).toEqual([]);
  },
);

test('three sections have a tracker of their own', () => {
  expect(['personalInfo', 'clinicalDetails', 'medicationDetails', 'else', undefined].map(isJourneyTrackerKey)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
});
