import { Markdown } from '#/design/markdown/Markdown';
import { MESSAGE_MARKDOWN_RULES } from '#/design/markdown/markdownRules';
import { parseMessage } from '#/design/markdown/parseMarkdown';

import { generateMarkdownText } from './generateMarkdownText';

/** All that somebody has written, with links. */
export function CommunityMarkdown({ text }: { text: string }) {
  return (
    <Markdown rules={MESSAGE_MARKDOWN_RULES} parse={parseMessage}>
      {generateMarkdownText(text) ?? ''}
    </Markdown>
  );
}
