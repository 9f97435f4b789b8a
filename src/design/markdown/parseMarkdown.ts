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

export const parseMarkdown = (text: string) => toTree(markdownIt.parse(text, {}));
