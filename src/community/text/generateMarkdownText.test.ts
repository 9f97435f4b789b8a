/*
 * Checks what becomes of typed text on two paths, as markdown and as a plain list of links, which
 * share one search for addresses but treat its results differently. The clipped text is checked
 * for its own rule about links.
 */
import { segmentsOf } from './ClippedMarkdownText';
import { generateMarkdownText, parseLinksFromText } from './generateMarkdownText';

// `a.com.au` links only as far as `com`, since `au` is no known ending, and `my.community` not at
// all, since `com` must be followed by a hyphen or the end of its label. The long address has 13 +
// 200 characters, so its label keeps the first 197 and adds three dots, while the target stays
// whole.
test.each([
  ['', null],
  ['  no address, <b>bold</b> and "quoted"  ', 'no address, \\<b\\>bold\\</b\\> and \\"quoted\\"'],
  ['example.org, or www.example.org/help.', '[example.org](http://example.org), or [www.example.org/help](http://www.example.org/help).'],
  ['(www.example.org) HTTPS://EXAMPLE.ORG/A', '([www.example.org](http://www.example.org)) [HTTPS://EXAMPLE.ORG/A](HTTPS://EXAMPLE.ORG/A)'],
  ['ask ann.lee@mail.example.com today', 'ask [ann.lee@mail.example.com](mailto:ann.lee@mail.example.com) today'],
  ['a.com.au and my.community, twice a.com', '[a.com](http://a.com).au and my.community, twice [a.com](http://a.com)'],
  ['@example.org and @ann@example.org', '@example.org and @ann@example.org'],
  ['[a.com](http://a.com) is a.com', '[a.com](http://a.com) is [a.com](http://a.com)'],
  [`http://a.com/${'x'.repeat(200)}`, `[http://a.com/${'x'.repeat(184)}...](http://a.com/${'x'.repeat(200)})`],
  ['one\n    two "three"\n\tfour `"five"`', 'one\ntwo \\"three\\"\nfour `"five"`'],
  ['see\n```\n    "as typed"\n```', 'see\n\n```\n    "as typed"\n\n```'],
])('%j becomes %j', (typed, markdown) => {
  expect(generateMarkdownText(typed)).toBe(markdown);
});

// `example.com` is listed although it belongs to the mail address: only the markdown drops a
// domain behind an `@`.
test('lists each address once: web addresses, domains, then mail', () => {
  const text = 'Write to ann@example.com. See www.example.org, and ftp://a.b/c. Again: www.example.org';
  expect(parseLinksFromText(text)).toEqual([
    { raw: 'www.example.org', url: 'http://www.example.org' },
    { raw: 'ftp://a.b/c', url: 'ftp://a.b/c' },
    { raw: 'example.com', url: 'http://example.com' },
    { raw: 'ann@example.com', url: 'mailto:ann@example.com' },
  ]);
});

test('takes no longer for texts made to slow it down', () => {
  const start = performance.now();
  // Twelve texts of about 100,000 characters share the five seconds; a search that starts over at
  // each character would need billions of steps.
  for (const unit of ['a.', 'a', '@', 'a@', '[', '](', '-', '`', 'www.', 'a@b.', 'http://a.com/,,,,', '.@']) {
    generateMarkdownText(unit.repeat(100_000 / unit.length));
  }
  expect(performance.now() - start).toBeLessThan(5000);
});

test('the clipped text links only what names its protocol', () => {
  expect(segmentsOf('See [this](https://a.com/b), www.a.com or http://c.org.')).toEqual([
    { text: 'See ' },
    { text: 'this', target: 'https://a.com/b' },
    { text: ', www.a.com or ' },
    { text: 'http://c.org.', target: 'http://c.org.' },
  ]);
});
