import type { ReactNode } from 'react';
import { Fragment } from 'react';
import { View } from 'react-native';

import type { MarkdownRules } from '#/design/markdown/createMarkdownRules';
import type { MarkdownNode } from '#/design/markdown/parseMarkdown';
import { parseMarkdown } from '#/design/markdown/parseMarkdown';
import { DEFAULT_MARKDOWN_RULES } from '#/design/markdown/presets';

const drawNode = (node: MarkdownNode, ancestors: MarkdownNode[], rules: MarkdownRules): ReactNode => {
  const children = drawNodes(node.children, [node, ...ancestors], rules);
  const rule = rules[node.type];
  return <Fragment key={node.key}>{rule ? rule(node, children, ancestors) : children}</Fragment>;
};

const drawNodes = (nodes: MarkdownNode[], ancestors: MarkdownNode[], rules: MarkdownRules) =>
  nodes.map((node) => drawNode(node, ancestors, rules));

type Props = {
  children: string;
  /** One of the presets, or what `createMarkdownRules` has made, once, outside of drawing. */
  rules?: MarkdownRules;
};

export const Markdown = ({ children, rules = DEFAULT_MARKDOWN_RULES }: Props) => {
  const nodes = parseMarkdown(children);
  return <View>{drawNodes(nodes, [], rules)}</View>;
};
