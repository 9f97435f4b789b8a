import { embedLink, validateUrlPrefix } from './embedLink';

test.each([
  ['https://host.example/embed/abc', 'https://host.example/embed/abc'],
  ['https://www.youtube.com/watch?v=abc&t=5', 'https://www.youtube.com/embed/abc&t=5?autoplay=1&enablejsapi=1'],
  ['https://player.vimeo.com/video/1', 'https://player.vimeo.com/video/1'],
])('%s is played from %s', (link, address) => {
  expect(embedLink(link)).toBe(address);
});

test.each(['https://youtube.com/shorts/abc', 'https://videos.example/1'])('%s is refused', (link) => {
  expect(() => embedLink(link)).toThrow(link);
});

test.each([
  ['https://a.example/b?c=d', true],
  ['https://a.example/b c', false],
  ['https://a.example/"onload="x', false],
  ['javascript:alert(1)', false],
])('%s is a plain web address: %s', (address, isPlain) => {
  expect(validateUrlPrefix(address)).toBe(isPlain);
});
