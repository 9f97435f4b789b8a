export interface ColorSegment {
  content: string;
  color?: string;
}

const SPAN_START = '{{';
const COLOR_MARK = '|fontColor: ';
const SPAN_END = '}}';

/** Finds the next place of a mark at or behind a position. Positions must not fall back: the text is read once. */
function createSearch(text: string, mark: string) {
  let found = -1;
  return (from: number) => {
    if (found < from) {
      const next = text.indexOf(mark, from);
      found = next === -1 ? Infinity : next;
    }
    return found;
  };
}

/**
 * Splits a text at its coloured spans, written `{{words|fontColor: red}}`, each within one line. A brace that opens no
 * such span is left out, and so is a span without words or without a colour.
 */
export function parseFontColorFromString(text: string): ColorSegment[] {
  const nextBrace = createSearch(text, '{');
  const nextColorMark = createSearch(text, COLOR_MARK);
  const nextSpanEnd = createSearch(text, SPAN_END);
  const nextLineBreak = createSearch(text, '\n');

  const readSpan = (start: number) => {
    const colorMark = nextColorMark(start + SPAN_START.length);
    const end = nextSpanEnd(colorMark + COLOR_MARK.length);
    if (end === Infinity || nextLineBreak(start) < end) return null;
    return {
      content: text.slice(start + SPAN_START.length, colorMark),
      color: text.slice(colorMark + COLOR_MARK.length, end),
      end: end + SPAN_END.length,
    };
  };

  const segments: ColorSegment[] = [];
  let position = 0;
  while (position < text.length) {
    const brace = nextBrace(position);
    if (brace > position) {
      segments.push({ content: text.slice(position, brace) });
      position = brace;
      continue;
    }
    const span = text.startsWith(SPAN_START, position) ? readSpan(position) : null;
    if (span?.content && span.color) segments.push({ content: span.content, color: span.color });
    position = span?.end ?? position + 1;
  }
  return segments;
}
