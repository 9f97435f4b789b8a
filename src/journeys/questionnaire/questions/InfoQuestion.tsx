import type { ConfigurableMarkdownRules } from '#/design/markdown/createMarkdownRules';
import { SectionedMarkdown } from '#/design/markdown/SectionedMarkdown';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import { QuestionContent } from './QuestionContent';

const RULES: ConfigurableMarkdownRules = {
  version: 2,
  heading1: TEXT_STYLES.TITLE_LARGE,
  heading2: TEXT_STYLES.TITLE_MEDIUM,
  heading3: TEXT_STYLES.TITLE_SMALL,
  paragraph: TEXT_STYLES.BODY_LARGE,
};

/** A page to read. */
export function InfoQuestion({ content }: { content: string }) {
  return (
    <QuestionContent testID="InfoQuestionView">
      <SectionedMarkdown extraMarkdownRules={RULES}>{content}</SectionedMarkdown>
    </QuestionContent>
  );
}
