/** The looks of the app's kinds of markdown, each built once. */
import type { TextStyle } from 'react-native';

import { COLORS } from '../tokens/colors';
import { TEXT_STYLES, TEXT_STYLES_V2 } from '../tokens/textStyles';
import { createMarkdownRules, type MarkdownRules } from './createMarkdownRules';

/**
 * The look without any settings. The markdown component falls back to it, and QuestionTitle builds
 * on it.
 */
export const DEFAULT_MARKDOWN_RULES = createMarkdownRules();

/**
 * The margin for one side wins over marginVertical in React Native, so a heading gets 16 above and
 * 0 below. The zero replaces the 8 of the base heading.
 */
const modalHeading = { marginVertical: 0, marginTop: 16, marginBottom: 0 };

export const MODAL_MARKDOWN_RULES = createMarkdownRules({
  version: 2,
  heading1: modalHeading,
  heading2: modalHeading,
  heading3: { ...modalHeading, textAlign: 'center', fontWeight: '400' },
});

/**
 * Setting the decoration to none takes away the underline that the base link style has.
 */
export const QUESTION_PAGE_MARKDOWN_RULES = createMarkdownRules({
  version: 2,
  heading1: TEXT_STYLES.TITLE_LARGE,
  heading2: TEXT_STYLES.TITLE_MEDIUM,
  heading3: TEXT_STYLES.TITLE_SMALL,
  paragraph: TEXT_STYLES.BODY_MEDIUM,
  link: { ...TEXT_STYLES.BODY_MEDIUM, textDecorationLine: 'none' },
});

/**
 * The colour and margins follow the spread and so win over those of the given style. Blocks are
 * set apart only by the 16 below them, without the base margin of 8 above.
 */
function aiText(textStyle: TextStyle): TextStyle {
  return {
    ...textStyle,
    color: COLORS.BLACK_87,
    marginVertical: 0,
    marginBottom: 16,
  };
}
/**
 * Used for lists and their items alike: it removes the 12 below an outer list and the 8 above each
 * item.
 */
const aiList = { marginTop: 0, marginBottom: 0 };

export const AI_RESPONSE_MARKDOWN_RULES = createMarkdownRules({
  version: 2,
  heading1: aiText(TEXT_STYLES.TITLE_LARGE),
  heading2: aiText(TEXT_STYLES.TITLE_MEDIUM),
  heading3: aiText(TEXT_STYLES.TITLE_SMALL),
  heading4: aiText(TEXT_STYLES.LABEL_LARGE),
  heading5: aiText(TEXT_STYLES.LABEL_MEDIUM),
  heading6: aiText(TEXT_STYLES.LABEL_SMALL),
  paragraph: aiText(TEXT_STYLES.BODY_MEDIUM),
  link: TEXT_STYLES.BODY_MEDIUM,
  list: aiList,
  list_item: aiList,
});

/** What makes the size and shape of a text, without its letter spacing. */
function metrics({ fontSize, fontWeight, lineHeight, fontFamily }: TextStyle): TextStyle {
  // Names the fields one by one, so a colour or letter spacing in the given style doesn't get
  // through and the base style decides on them.
  return {
    fontSize,
    fontWeight,
    lineHeight,
    fontFamily,
  };
}

/**
 * Shared by paragraph and link, so a link has the size of the words around it. As it has no
 * colour, the link keeps the base colour and underline.
 */
const treatmentText = metrics(TEXT_STYLES_V2.PARAGRAPH_MEDIUM);

export const TREATMENT_MARKDOWN_RULES = createMarkdownRules({
  version: 2,
  paragraph: { ...treatmentText, color: COLORS.BLACK_87, marginVertical: 0, marginBottom: 8 },
  link: treatmentText,
});

const footerText = metrics(TEXT_STYLES_V2.PARAGRAPH_XSMALL);

/**
 * The weight of 700 stands after the spread, or the footer's own weight would replace it. Version
 * 2 settings bring no fallback colour for bold text, so it is given here. The paragraph sets no
 * margins and keeps the base 8 above and below.
 */
export const TREATMENT_FOOTER_MARKDOWN_RULES = createMarkdownRules({
  version: 2,
  heading1: { ...footerText, fontWeight: '700', color: COLORS.BLACK_60, marginVertical: 0, marginBottom: 8 },
  paragraph: { ...footerText, color: COLORS.BLACK_60 },
  link: footerText,
  strong: { color: COLORS.BLACK_60 },
});

/** For `parseMessage`. */
export const MESSAGE_MARKDOWN_RULES: MarkdownRules = {
  ...createMarkdownRules({
    version: 2,
    paragraph: { ...TEXT_STYLES.MESSAGE_TEXT, color: COLORS.BLACK_87, marginVertical: 0, marginBottom: 8 },
    link: { ...TEXT_STYLES.MESSAGE_TEXT, color: COLORS.ZRV_BLUE },
  }),
  // Braces are no colors here. Those who make the markdown escape these four.
  text: ({ content }) => content.replace(/\\([<>"'])/g, '$1'),
  // People write "2*5" and "^_^".
  em: ({ markup }, children) => [markup, children, markup],
};
