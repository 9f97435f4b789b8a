import { findAddresses, type FoundAddress } from './findAddresses';

const LONGEST_LABEL = 200;

/** A fence, or a code span on one line. */
const CODE = /(```[\s\S]*?```|`[^`\n]*`)/;

/** The links that a text would get, each address once. */
export function parseLinksFromText(text: string): { raw: string; url: string }[] {
  const links = new Map(findAddresses(text).map(({ raw, url }) => [raw, { raw, url }]));
  return [...links.values()];
}

/** What people have typed, as markdown: addresses become links, and nothing else turns into markup by accident. */
export function generateMarkdownText(text?: string): string | null {
  if (!text) return null;
  const parts = withLinks(text.trim()).split(CODE);
  return parts
    .map((part, index) => (index % 2 ? part : harmless(part)))
    .join('')
    .replace(/\n(?=```)/g, '\n\n');
}

function withLinks(text: string): string {
  const parts: string[] = [];
  let index = 0;
  for (const { start, end, raw, url } of outermost(findAddresses(text))) {
    // The domain of a mention is no link of its own.
    if (start < index || text.charAt(start - 1) === '@') continue;
    const label = raw.length > LONGEST_LABEL ? `${raw.slice(0, LONGEST_LABEL - 3)}...` : raw;
    parts.push(text.slice(index, start), `[${label}](${url})`);
    index = end;
  }
  return parts.join('') + text.slice(index);
}

/** Of addresses inside one another, the longest comes first. */
function outermost(addresses: FoundAddress[]): FoundAddress[] {
  return addresses.sort((one, other) => one.start - other.start || other.end - one.end);
}

/** Indented lines would be taken as code. */
function harmless(text: string): string {
  return text.replace(/[<>"']/g, '\\$&').replace(/\n(?:\t| {2})[\t ]*/g, '\n');
}
