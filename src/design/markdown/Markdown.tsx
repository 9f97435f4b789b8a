import { Fragment, memo, type ReactNode } from 'react';
import { View } from 'react-native';

import type { MarkdownRules } from './createMarkdownRules';
import { DEFAULT_MARKDOWN_RULES } from './markdownRules';
import { parseMarkdown, type MarkdownNode } from './parseMarkdown';

function drawNode(node: MarkdownNode, ancestors: MarkdownNode[], rules: MarkdownRules): ReactNode {
  const children = drawNodes(node.children, [node, ...ancestors], rules);
  const rule = rules[node.type];
  return <Fragment key={node.key}>{rule ? rule(node, children, ancestors) : children}</Fragment>;
}

function drawNodes(nodes: MarkdownNode[], ancestors: MarkdownNode[], rules: MarkdownRules) {
  return nodes.map((node) => drawNode(node, ancestors, rules));
}

interface BlockProps {
  node: MarkdownNode;
  rules: MarkdownRules;
}

/** One block of a parsed text, for texts that grow: a block that stays the same isn't drawn again. */
export const MarkdownBlock = memo(function MarkdownBlock({ node, rules }: BlockProps) {
  return drawNode(node, [], rules);
});

interface Props {
  children: string;
  /** One of the presets, or what `createMarkdownRules` has made, once, outside of drawing. */
  rules?: MarkdownRules;
  parse?: (text: string) => MarkdownNode[];
}

export function Markdown({ children, rules = DEFAULT_MARKDOWN_RULES, parse = parseMarkdown }: Props) {
  const nodes = parse(children);
  return <View>{drawNodes(nodes, [], rules)}</View>;
}
