import { SectionedMarkdown } from '#/design/markdown/SectionedMarkdown';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import { generateMarkdownText } from './generateMarkdownText';

const RULES = {
  version: 2,
  paragraph: { ...TEXT_STYLES.MESSAGE_TEXT, color: COLORS.BLACK_87, marginVertical: 0, marginBottom: 8 },
  link: { ...TEXT_STYLES.MESSAGE_TEXT, color: COLORS.ZRV_BLUE },
} as const;

/** All that somebody has written, with links. */
export function CommunityMarkdown({ text }: { text: string }) {
  return <SectionedMarkdown extraMarkdownRules={RULES}>{generateMarkdownText(text) ?? ''}</SectionedMarkdown>;
}
