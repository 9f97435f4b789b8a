import { parseMarkdown, type MarkdownNode } from '#/design/markdown/parseMarkdown';

/** A block of a text, and where in the text it begins and ends. */
interface PlacedBlock {
  node: MarkdownNode;
  start: number;
  end: number;
}

/**
 * Gives, for a number of typed characters, the blocks that they make. The text is read once and whole, so that its marks
 * mean from the start what they mean in the end: half a link or table never shows, and what stands there stays in place.
 */
export function createReveal(text: string): (typed: number) => MarkdownNode[] {
  const blocks = placedBlocks(text);
  return (typed) =>
    blocks.flatMap(({ node, start, end }) => {
      if (typed >= Math.min(end, text.length)) return node;
      return typed > start ? beginningOf(node, visibleCount(text.slice(start, typed), node)) : [];
    });
}

function placedBlocks(text: string): PlacedBlock[] {
  const lineStarts = [0, ...[...text.matchAll(/\r\n?|\n/g)].map(({ 0: lineEnd, index }) => index + lineEnd.length)];
  const startOf = (line: number) => lineStarts[line] ?? text.length;
  return parseMarkdown(text).map((node) => {
    const [first, end] = node.lines ?? [0, 0];
    return { node, start: startOf(first), end: startOf(end) };
  });
}

/** How many characters are left of the source when its marks are taken away. */
function visibleCount(source: string, node: MarkdownNode): number {
  const visible = visibleText(node);
  let count = 0;
  for (let index = 0; index < source.length && count < visible.length; index += 1) {
    if (source[index] === visible[count]) count += 1;
  }
  return count;
}

const visibleText = (node: MarkdownNode): string => textsOf(node).join('');

const textsOf = ({ content, children }: MarkdownNode): string[] => [content, ...children.flatMap(textsOf)];

/** The text as it is read aloud. */
export function withoutMarks(text: string): string {
  return parseMarkdown(text).flatMap(textsOf).filter(Boolean).join(' ');
}

/** The node with no more than its first characters; a table, whose columns depend on all its rows, comes whole. */
function beginningOf(node: MarkdownNode, count: number): MarkdownNode | [] {
  let left = count;
  const cut = (part: MarkdownNode): MarkdownNode | [] => {
    if (left <= 0) return [];
    if (part.type === 'table') {
      left -= visibleText(part).length;
      return part;
    }
    const content = part.content.slice(0, left);
    left -= part.content.length;
    return { ...part, content, children: part.children.flatMap(cut) };
  };
  return cut(node);
}
