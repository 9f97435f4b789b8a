import type { TableData } from '../ScrollableTable';
import type { MarkdownNode } from './parseMarkdown';

function childrenOfType(node: MarkdownNode | undefined, type: string) {
  return node?.children.filter((child) => child.type === type) ?? [];
}

const plainText = ({ content, children }: MarkdownNode): string => content + children.map(plainText).join('');

function rows(table: MarkdownNode, part: 'thead' | 'tbody') {
  return childrenOfType(childrenOfType(table, part)[0], 'tr').map((row) => row.children.map(plainText));
}

/** The texts of a table, without their emphasis, links and colours. */
export function parseTableNode(node: MarkdownNode): TableData | undefined {
  return node.type === 'table' ? { headers: rows(node, 'thead')[0] ?? [], content: rows(node, 'tbody') } : undefined;
}
