import type { MarkdownNode } from '#/design/markdown/parseMarkdown';
import type { TableData } from '#/design/ScrollableTable';

const childrenOfType = (node: MarkdownNode | undefined, type: string) =>
  node?.children.filter((child) => child.type === type) ?? [];

const plainText = ({ content, children }: MarkdownNode): string => content + children.map(plainText).join('');

const rows = (table: MarkdownNode, part: 'thead' | 'tbody') =>
  childrenOfType(childrenOfType(table, part)[0], 'tr').map((row) => row.children.map(plainText));

/** The texts of a table, without their emphasis, links and colours. */
export const parseTableNode = (node: MarkdownNode): TableData | undefined =>
  node.type === 'table' ? { headers: rows(node, 'thead')[0] ?? [], content: rows(node, 'tbody') } : undefined;
