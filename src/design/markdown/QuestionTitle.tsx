/*
 * Draws a markdown question as one heading. It copies the default rules and replaces those for
 * paragraphs and inline code, so that both take the caller's text props and style, while other
 * kinds of nodes keep their default look.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { TEXT_STYLES } from '../tokens/textStyles';
import { TitleLarge } from '../typography';
import type { MarkdownRules } from './createMarkdownRules';
import { Markdown } from './Markdown';
import { DEFAULT_MARKDOWN_RULES } from './markdownRules';

interface Props extends Omit<ComponentProps<typeof TitleLarge>, 'children'> {
  children: string;
}

/** A question in markdown, in which code marks what is to be underlined. */
export function QuestionTitle({ children, style, ...textProps }: Props) {
  const titleStyle = [TEXT_STYLES.TITLE_MEDIUM, style];
  // Built anew in each draw, because the two rules hold the caller's props and style.
  const rules: MarkdownRules = {
    ...DEFAULT_MARKDOWN_RULES,
    paragraph: (_node, text) => (
      <TitleLarge {...textProps} style={titleStyle}>
        {text}
      </TitleLarge>
    ),
    code_inline: ({ content }) => (
      <TitleLarge {...textProps} style={[titleStyle, styles.underlined]}>
        {content}
      </TitleLarge>
    ),
  };
  // Being accessible joins the texts inside into one element, which screen readers announce as a
  // single header.
  return (
    <View accessible accessibilityRole="header" style={styles.title}>
      <Markdown rules={rules}>{children}</Markdown>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  underlined: { textDecorationLine: 'underline' },
});
