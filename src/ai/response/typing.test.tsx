/*
 * Tests how a markdown text is revealed and how the typing hook counts. The first test goes
 * through each possible length of a text and also renders some of them, while the others run the
 * hook with a fake clock or with the animation skipped.
 */
import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Image } from 'react-native';

import { AppContexts } from '#/design/testing';

import { createReveal } from './revealMarkdown';
import { TypedMarkdown } from './TypedMarkdown';
import { useTyping } from './useTyping';

// The framework's stand-in for the native side fails at this.
jest.spyOn(Image, 'getSize').mockImplementation(() => new Promise<never>(() => {}));

/**
 * The link definition comes last, after the words that use it, so the beginnings have to be cut
 * from a text that was parsed whole.
 */
const everyKind = `# Title &amp; more

A paragraph with **bold**, *slanted*, ~~old~~ and \`code\`, a [link](https://example.com/a.b?c=d) and an ![picture](https://example.com/p.png)
over two lines.

1. first

   with a second paragraph
2. second
   - nested \\* one

> quoted

| Name | Dose |
|---|---|
| One | 1 mg |
| Two | 2 mg |

---

\`\`\`
fence
\`\`\`

Last &nbsp; words, see [later].

[later]: https://example.com/later`;

test('no beginning of a text throws, shows a mark or changes what is finished', () => {
  const reveal = createReveal(everyKind);
  const whole = reveal(everyKind.length);
  expect(whole.map(({ type }) => type)).toEqual([
    'heading1', 'paragraph', 'ordered_list', 'blockquote', 'table', 'hr', 'fence', 'paragraph',
  ]);

  const view = render(<TypedMarkdown text={everyKind} typed={0} isComplete={false} />, { wrapper: AppContexts });
  let length = 0;
  for (let typed = 0; typed <= everyKind.length; typed += 1) {
    const blocks = reveal(typed);
    const shown = JSON.stringify(blocks.map(({ children }) => children.map(({ content }) => content)));
    expect(shown).not.toMatch(/\*\*|~~|\]\(|&amp/);
    // All blocks but the last must be the very same objects as in the whole text, not just equal
    // ones. The last may still be growing.
    blocks.slice(0, -1).forEach((block, index) => expect(block).toBe(whole[index]));
    expect(blocks.length).toBeGreaterThanOrEqual(length);
    length = blocks.length;
    if (typed % 7 === 0) view.rerender(<TypedMarkdown text={everyKind} typed={typed} isComplete={false} />);
  }
  // The last paragraph has been typed by now, but the text is hidden from accessibility until it
  // is complete, and so the query doesn't find it.
  expect(screen.queryByText(/Last/)).toBeNull();
  view.rerender(<TypedMarkdown text={everyKind} typed={everyKind.length} isComplete />);
  screen.getByText(/Last/);
});

test('typing keeps to the clock, with a pause after each sentence', () => {
  jest.useFakeTimers();
  const onComplete = jest.fn();
  const { result } = renderHook(() => useTyping('Hello. Bye', { skipAnimation: false, onComplete }));
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  // "Hello." is there after 50 ms and still alone at 190 ms. All 10 characters are there at 240
  // ms, but completion comes later: not yet at 440 ms, reached by 540 ms.
  pass(50);
  expect(result.current.typed).toBe(6);
  pass(140);
  expect(result.current.typed).toBe(6);
  pass(50);
  expect(result.current).toEqual({ typed: 10, isComplete: false });
  pass(200);
  expect(onComplete).not.toHaveBeenCalled();
  pass(100);
  expect(result.current.isComplete).toBe(true);
  expect(onComplete).toHaveBeenCalledTimes(1);
});

// The number is how often onComplete is expected. An empty text never completes, so its count is
// 0.
test.each([
  ['', 0],
  ['Text', 1],
])('without typing, "%s" is there at once', (text, calls) => {
  const onComplete = jest.fn();
  const { result } = renderHook(() => useTyping(text, { skipAnimation: true, onComplete }));
  expect(result.current).toEqual({ typed: text.length, isComplete: calls > 0 });
  expect(onComplete).toHaveBeenCalledTimes(calls);
});
