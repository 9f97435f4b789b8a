/*
 * Pins down the edge cases of the small text, list and time helpers. The time limits run on fake
 * timers, so 15 seconds pass at once and leftover timers can be counted.
 */
import { assertUnreachable } from '#/base/assertUnreachable';
import { getFirstElementIfString, objectToSortedArray, onlyExistingItems } from '#/base/lists';
import { capitalize, pascaleCase } from '#/base/text';
import { fulfillOrThrow, fulfillWithTimeLimit, Stopwatch } from '#/base/time';

// A run of capitals gives its last one to the lower-case letters after it: "XMLHttpRequest" splits
// into XML, Http and Request. Digits are a word of their own, so "2b" becomes "2B".
test.each([
  ['breast cancer', 'BreastCancer'],
  ['helloWorld-again', 'HelloWorldAgain'],
  ['stage 2b', 'Stage2B'],
  ['XMLHttpRequest', 'XmlHttpRequest'],
  ['Über uns', 'ÜberUns'],
  [undefined, ''],
])('writes %s as %s', (text, name) => {
  expect(pascaleCase(text)).toBe(name);
});

test('upper-cases the first letter only', () => {
  expect([capitalize('a'), capitalize('aB c'), capitalize(null)]).toEqual(['A', 'AB c', '']);
});

// Capitals sort before small letters, and only null and undefined count as missing: 0, an empty
// string and false stay.
test('handles lists', () => {
  expect([getFirstElementIfString(['a', 1]), getFirstElementIfString([1]), getFirstElementIfString('a')]).toEqual(['a', '', '']);
  expect(objectToSortedArray({ a: 1, B: 2 })).toEqual([['B', 2], ['a', 1]]);
  expect(onlyExistingItems([0, null, '', undefined, false])).toEqual([0, '', false]);
});

test('names the value that no choice foresaw', () => {
  // The cast gets a value past the type checker that the types rule out.
  const value = { type: 'new' } as never;
  expect(() => assertUnreachable(value)).toThrow('Unexpected object reached: {"type":"new"}');
});

describe('time limits', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());
  const never = new Promise<never>(() => {});

  test('give up on what takes too long', async () => {
    // The expectation is attached before the clock moves, so that the rejection already has a
    // handler when it comes.
    const late = expect(fulfillOrThrow(15_000, never, 'flags timeout')).rejects.toThrow('flags timeout');
    const fallback = fulfillWithTimeLimit(15_000, never, 'fallback');
    await jest.advanceTimersByTimeAsync(15_000);
    await late;
    expect(await fallback).toBe('fallback');
  });

  test('pass on what comes in time, and leave no timer behind', async () => {
    expect(await fulfillOrThrow(15_000, Promise.resolve(1), 'late')).toBe(1);
    await expect(fulfillWithTimeLimit(15_000, Promise.reject(new Error('broken')), null)).rejects.toThrow('broken');
    // Both calls above settled before their limit, one with a value and one with an error; each
    // must have cleared its timer.
    expect(jest.getTimerCount()).toBe(0);
  });

  test('are measured by a stopwatch', () => {
    const stopwatch = Stopwatch.createStarted();
    jest.advanceTimersByTime(500);
    stopwatch.stop();
    jest.advanceTimersByTime(500);
    expect(stopwatch.elapsed()).toBe(500);
    // A reset also forgets the stop, and the fake clock stands still, so nothing has elapsed.
    expect(stopwatch.reset().elapsed()).toBe(0);
  });
});
