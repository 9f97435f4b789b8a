import { pauseTaps } from '#/platform/tapPause';

import { createTapCheck, type Touch } from './secondTap';

type Tap = [at: number, pressable: string | undefined, strays?: number, state?: string];

let taps = createTapCheck();

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  jest.advanceTimersByTime(10_000);
  taps = createTapCheck();
});

/** Gives what was pressed. */
function tap([at, pressable, strays = 0, state]: Tap): string | undefined {
  const touch: Touch = { x: 100 + strays, y: 200, at, pressable, state };
  const counts = taps.begin(touch);
  taps.end(touch);
  return counts ? pressable : undefined;
}

test.each<{ what: string; taps: Tap[]; pressed: (string | undefined)[] }>([
  { what: 'a sheet that has come under the finger', taps: [[0, 'open'], [150, 'row']], pressed: ['open', undefined] },
  { what: 'the same, late and astray', taps: [[0, 'open'], [500, 'row', 15]], pressed: ['open', undefined] },
  { what: 'a third tap', taps: [[0, 'open'], [400, 'row'], [800, 'row']], pressed: ['open', undefined, undefined] },
  { what: 'whoever goes on tapping', taps: [[0, 'first'], [500, 'next'], [1000, 'next']], pressed: ['first', undefined, 'next'] },
  { what: 'a tap after a pause', taps: [[0, 'open'], [700, 'row']], pressed: ['open', 'row'] },
  { what: 'a tap elsewhere', taps: [[0, 'open'], [200, 'row', 60]], pressed: ['open', 'row'] },
  { what: 'an arrow, again and again', taps: [[0, '+'], [120, '+'], [240, '+']], pressed: ['+', '+', '+'] },
  { what: 'a box that is ticked now', taps: [[0, 'box', 0, 'off'], [200, 'box', 0, 'on'], [900, 'box', 0, 'on']], pressed: ['box', undefined, 'box'] },
  { what: 'a button that was just missed', taps: [[0, undefined], [200, 'next', 10]], pressed: [undefined, 'next'] },
  { what: 'what comes after a miss', taps: [[0, undefined], [200, 'next'], [400, 'row']], pressed: [undefined, 'next', undefined] },
])('$what', ({ taps: given, pressed }) => {
  expect(given.map(tap)).toEqual(pressed);
});

test('a flick is no tap', () => {
  taps.begin({ x: 100, y: 200, at: 0, pressable: 'first card' });
  taps.end({ x: 100, y: 20 });
  expect(tap([200, 'second card'])).toBe('second card');
});

test('what has just come by itself takes no press, nor the second of two', () => {
  pauseTaps();
  jest.advanceTimersByTime(250);
  expect(tap([0, 'take'])).toBeUndefined();
  jest.advanceTimersByTime(50);
  expect(tap([50, 'take'])).toBeUndefined();
  expect(tap([700, 'take'])).toBe('take');
});
