import { array, assert, constantFrom, property } from 'fast-check';

import { parseFontColorFromString, type ColorSegment } from './parseFontColorFromString';

/** The rule as a pattern: a coloured span first, then a run without opening braces. Slow on many braces. */
const parseByPattern = (text: string) =>
  [...text.matchAll(/\{\{(.*?)\|fontColor: (.*?)\}\}|([^{]+)/g)].flatMap<ColorSegment>(([, content, color, plain]) => {
    if (plain) return [{ content: plain }];
    return content && color ? [{ content, color }] : [];
  });

it('splits any text as the pattern does', () => {
  const pieces = constantFrom('{', '{{', '}', '}}', '|fontColor: ', '|fontColor:', 'red', 'words ', '\n', '|');
  assert(
    property(array(pieces, { maxLength: 14 }), (parts) => {
      const text = parts.join('');
      expect(parseFontColorFromString(text)).toEqual(parseByPattern(text));
    }),
    { numRuns: 2000 },
  );
});

it('reads a long text of opening braces at once', () => {
  const start = performance.now();
  parseFontColorFromString('{{a|fontColor: '.repeat(100_000));
  expect(performance.now() - start).toBeLessThan(1000);
});
