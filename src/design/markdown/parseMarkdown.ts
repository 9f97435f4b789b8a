import MarkdownIt from 'markdown-it';
import type { Token } from 'markdown-it/index.js';

export interface MarkdownNode {
  /** Unique among its siblings. */
  key: string;
  /** "paragraph", "heading2", "strong", "text" and so on. The text of a tight list's item is a "textgroup". */
  type: string;
  content: string;
  children: MarkdownNode[];
  attributes: Record<string, string>;
  /** Place among its siblings. */
  index: number;
  /** The characters that marked the node, such as the delimiter behind a list's number. */
  markup: string;
  /** Of a block: the lines of the source that it stands on, the last of them excluded. */
  lines: [first: number, end: number] | null;
}

const markdownIt = new MarkdownIt();
const messageMarkdownIt = new MarkdownIt().disable([
  ...['table', 'code', 'fence', 'blockquote', 'hr', 'reference', 'html_block', 'heading', 'lheading'],
  ...['newline', 'escape', 'backticks', 'strikethrough', 'image', 'autolink', 'html_inline', 'entity'],
]);

/** More than anybody writes to be read, and less than what stops a phone. */
const DEEPEST_NESTING = 20;
const MOST_CELLS = 2000;

function nodeType({ type, tag, hidden }: Token) {
  if (hidden) return 'textgroup';
  const kind = type.replace(/_open$/, '');
  return kind === 'heading' ? `heading${tag.slice(1)}` : kind;
}

/** Builds the tree that the parser tells as opening and closing marks. */
function toTree(tokens: Token[]) {
  const root: MarkdownNode[] = [];
  const open = [root];

  const add = (token: Token) => {
    if (token.type === 'inline') return token.children?.forEach(add);
    if (token.type === 'text' && !token.content) return;
    if (token.nesting === -1) return void open.pop();

    const siblings = open.at(-1) ?? root;
    const node: MarkdownNode = {
      key: String(siblings.length),
      type: nodeType(token),
      content: token.content,
      children: [],
      attributes: Object.fromEntries(token.attrs ?? []),
      index: siblings.length,
      markup: token.markup,
      lines: token.map,
    };
    siblings.push(node);
    if (token.nesting === 1) open.push(node.children);
  };

  tokens.forEach(add);
  return root;
}

function isTooMuch({ type, children }: MarkdownNode, depth = 0): boolean {
  if (depth > DEEPEST_NESTING) return true;
  const rows = type === 'table' ? children.flatMap((part) => part.children) : [];
  if (rows.length * (rows[0]?.children.length ?? 0) > MOST_CELLS) return true;
  return children.some((child) => isTooMuch(child, depth + 1));
}

/** As it was typed. */
function plainBlock(block: MarkdownNode, text: string): MarkdownNode {
  const source = text.split(/\r\n?|\n/).slice(...(block.lines ?? []));
  const words = { ...block, key: '0', type: 'text', content: source.join('\n'), children: [], index: 0 };
  return { ...block, type: 'paragraph', children: [words] };
}

function parseWith(parser: MarkdownIt, text: string): MarkdownNode[] {
  return toTree(parser.parse(text, {})).map((block) => (isTooMuch(block) ? plainBlock(block, text) : block));
}

export const parseMarkdown = (text: string) => parseWith(markdownIt, text);

/** What people write to one another: bold words, links and lists are markup, and all else is what they have typed. */
export const parseMessage = (text: string) => parseWith(messageMarkdownIt, text);
