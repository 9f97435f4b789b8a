/*
 * Tables of addresses and expected results for the three URL helpers, mostly edge cases.
 */
import { isPdf, isWebAddress, removeDotDotFromUrl } from './urls';

// Only the end of the path counts, not the query or the hash. The bare file name cannot be parsed
// as a URL and so gives false through the catch.
test.each([
  ['https://example.com/files/guide.pdf', true],
  ['https://example.com/files/guide.PDF?download=1#page=2', true],
  ['https://example.com/files/guide.pdf/', false],
  ['https://example.com/article?file=guide.pdf', false],
  ['https://example.com/', false],
  ['', false],
  ['guide.pdf', false],
])('isPdf(%p) is %p', (address, expected) => {
  expect(isPdf(address)).toBe(expected);
});

test.each([
  ['https://example.com', true],
  ['HTTP://example.com', true],
  ['javascript:alert(1)//https://', false],
  ['file:///data/data/com.zorvane.app/databases', false],
  ['zorvane://home', false],
  ['', false],
  [undefined, false],
])('isWebAddress(%p) is %p', (address, expected) => {
  expect(isWebAddress(address)).toBe(expected);
});

// The second case needs two passes: `a/b/c/../../d` becomes `a/b/../d`, then `a/d`.
test.each([
  ['a/b/../c', 'a/c'],
  ['a/b/c/../../d', 'a/d'],
  ['https://example.com/media/x/../icons/pill.png', 'https://example.com/media/icons/pill.png'],
  ['a/b..c', 'a/b..c'],
])('removeDotDotFromUrl(%p) is %p', (address, expected) => {
  expect(removeDotDotFromUrl(address)).toBe(expected);
});
