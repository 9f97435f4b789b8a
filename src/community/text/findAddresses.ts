/** An address as it stands in a text. */
export interface FoundAddress {
  start: number;
  end: number;
  /** As it was typed. */
  raw: string;
  /** What the link opens. */
  url: string;
}

interface Span {
  start: number;
  end: number;
}

const WORD = /\w/;
const isWordAt = (text: string, index: number) => WORD.test(text.charAt(index));

const PREFIX = /^(?:https?:\/\/|ftp:\/\/|www\.)/i;
const ENDING = /^(?:com|org|net|edu|gov|io|co|info|biz|dev|app)(?=-|$)/i;
const TOP_LEVEL = /^[a-z]{2,}(?=-|$)/i;

/**
 * The addresses in a text: web addresses first, then bare domains, then e-mail addresses. Links that were typed as such,
 * and mentions, are passed over. Each character is looked at a few times at most, however the text was made.
 */
export function findAddresses(text: string): FoundAddress[] {
  const searched = withoutSpans(text, [...typedLinks(text), ...mentions(text)]);
  const webAddresses = findWebAddresses(searched);
  return [...webAddresses, ...findDomains(searched, webAddresses), ...findEmails(searched)];
}

function addressAt(text: string, start: number, end: number, prefix = ''): FoundAddress {
  const raw = text.slice(start, end);
  return { start, end, raw, url: prefix + raw };
}

/** "[label](target)", on one line. */
function typedLinks(text: string): Span[] {
  const links: Span[] = [];
  for (const line of text.matchAll(/.+/g)) {
    let start = line[0].indexOf('[');
    while (start >= 0) {
      const middle = line[0].indexOf('](', start + 2);
      const end = middle < 0 ? -1 : line[0].indexOf(')', middle + 3);
      if (end < 0) break;
      links.push({ start: line.index + start, end: line.index + end + 1 });
      start = line[0].indexOf('[', end);
    }
  }
  return links;
}

/** "@ann.lee@example.org" */
function mentions(text: string): Span[] {
  const found = [...text.matchAll(/@\w+(?:\.\w+)?@\w+\.\w+/g)];
  return found.map(({ index, 0: mention }) => ({ start: index, end: index + mention.length }));
}

/** What stands around the spans keeps its place. */
function withoutSpans(text: string, spans: Span[]): string {
  const parts: string[] = [];
  let index = 0;
  for (const { start, end } of spans.sort((one, other) => one.start - other.start)) {
    if (start < index) continue;
    parts.push(text.slice(index, start), ' '.repeat(end - start));
    index = end;
  }
  return parts.join('') + text.slice(index);
}

function findWebAddresses(text: string): FoundAddress[] {
  const found = [...text.matchAll(/\b(?:https?:\/\/|ftp:\/\/|www\.)[^\s<>"'()]+/gi)];
  return found.flatMap(({ index: start, 0: run }) => {
    const end = endOfLastWord(text, start, start + run.length);
    const [prefix = ''] = PREFIX.exec(run) ?? [];
    if (end <= start + prefix.length) return [];
    return [addressAt(text, start, end, /^www/i.test(prefix) ? 'http://' : '')];
  });
}

/** Names with a known ending, such as "example.org/help". */
function findDomains(text: string, webAddresses: FoundAddress[]): FoundAddress[] {
  const domains: FoundAddress[] = [];
  let nextWebAddress = 0;
  let from = 0;
  for (const { index, 0: run } of text.matchAll(/[a-z\d.-]+/gi)) {
    let start = index;
    // A name holds no two dots in a row.
    for (const name of run.split('..')) {
      while ((webAddresses[nextWebAddress]?.end ?? Infinity) <= start) nextWebAddress += 1;
      const limit = webAddresses[nextWebAddress]?.start ?? Infinity;
      const domain = start >= from && start < limit ? domainIn(text, { start, end: start + name.length }) : undefined;
      if (domain && domain.end <= limit) {
        domains.push(domain);
        from = domain.end;
      }
      start += name.length + 2;
    }
  }
  return domains;
}

/** The domain in a piece of text, as far as a known ending such as "com" reaches. */
function domainIn(text: string, { start, end }: Span): FoundAddress | undefined {
  const labels = text.slice(start, end).split('.');
  let labelEnd = end;
  for (let index = labels.length - 1; index > 0; index -= 1) {
    const label = labels[index] ?? '';
    const labelStart = labelEnd - label.length;
    const domainEnd = labelStart + (ENDING.exec(label)?.[0].length ?? 0);
    if (domainEnd > labelStart && !isWordAt(text, domainEnd)) {
      const first = firstWord(text, start, labelStart);
      return first < labelStart - 1 ? addressAt(text, first, endOfPath(text, domainEnd), 'http://') : undefined;
    }
    labelEnd = labelStart - 1;
  }
  return undefined;
}

function endOfPath(text: string, domainEnd: number): number {
  if (text.charAt(domainEnd) !== '/') return domainEnd;
  const rest = /\S+/y;
  rest.lastIndex = domainEnd;
  const [path = ''] = rest.exec(text) ?? [];
  return endOfLastWord(text, domainEnd, domainEnd + path.length);
}

function findEmails(text: string): FoundAddress[] {
  const emails: FoundAddress[] = [];
  let from = 0;
  for (let at = text.indexOf('@'); at >= 0; at = text.indexOf('@', at + 1)) {
    let start = at;
    while (start > from && /[\w.%+-]/.test(text.charAt(start - 1))) start -= 1;
    start = firstWord(text, start, at);
    const domain = /[a-z\d.-]+/iy;
    domain.lastIndex = at + 1;
    const end = endOfEmail(text, at + 1, domain.exec(text)?.[0] ?? '');
    from = end ?? at + 1;
    if (start < at && end) emails.push(addressAt(text, start, end, 'mailto:'));
  }
  return emails;
}

/** An e-mail address ends behind its last name of two letters or more that follows a dot. */
function endOfEmail(text: string, start: number, domain: string): number | undefined {
  const labels = domain.split('.');
  let labelEnd = start + domain.length;
  for (let index = labels.length - 1; index > 0; index -= 1) {
    const label = labels[index] ?? '';
    const labelStart = labelEnd - label.length;
    const end = labelStart + (TOP_LEVEL.exec(label)?.[0].length ?? 0);
    if (end > labelStart && !isWordAt(text, end) && labelStart - 1 > start) return end;
    labelEnd = labelStart - 1;
  }
  return undefined;
}

/** Where the first word begins that doesn't reach back before the start. */
function firstWord(text: string, start: number, end: number): number {
  let index = start;
  while (index > 0 && index < end && isWordAt(text, index - 1)) index += 1;
  while (index < end && !isWordAt(text, index)) index += 1;
  return index;
}

function endOfLastWord(text: string, start: number, end: number): number {
  let index = end;
  while (index > start && !isWordAt(text, index - 1)) index -= 1;
  return index;
}
