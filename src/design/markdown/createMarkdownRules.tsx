/*
 * Turns style settings into a table of drawing functions, looked up by the type of a markdown
 * node. The settings come in two versions and are first brought to one shape; the rules that
 * depend on them are then joined with those that look the same everywhere. A rule gets its node,
 * the children already drawn, and the ancestors, from which lists and paragraphs learn where they
 * stand. Configured styles follow the base styles in the style arrays, so a setting overrides the
 * app's look.
 */
import type { ReactNode } from 'react';
import { Dimensions, StyleSheet, Text, View, type TextProps, type TextStyle, type ViewStyle } from 'react-native';

import { FONT_MULTIPLIER } from '../fontScale';
import { Divider } from '../kit';
import { ScalableImage } from '../ScalableImage';
import { scaledTextStyle } from '../scaledTextStyle';
import { ScrollableTable } from '../ScrollableTable';
import { COLORS } from '../tokens/colors';
import { SPACING } from '../tokens/spacing';
import { FONT_FAMILY_INTER_ITALIC, TEXT_STYLES } from '../tokens/textStyles';
import { THEME_COLORS } from '../tokens/themeColors';
import { TitleLarge, TitleMedium } from '../typography';
import { openMarkdownLink } from './openMarkdownLink';
import { parseFontColorFromString } from './parseFontColorFromString';
import type { MarkdownNode } from './parseMarkdown';
import { parseTableNode } from './parseTableNode';

/** Draws a node; its ancestors come nearest first. */
type MarkdownRule = (node: MarkdownNode, children: ReactNode, ancestors: MarkdownNode[]) => ReactNode;

/** How each kind of node is drawn. A kind without a rule shows its children. */
export type MarkdownRules = Partial<Record<string, MarkdownRule>>;

export interface MarkdownStyles {
  heading1?: TextStyle;
  heading2?: TextStyle;
  heading3?: TextStyle;
  heading4?: TextStyle;
  heading5?: TextStyle;
  heading6?: TextStyle;
  strong?: TextStyle;
  link?: TextStyle;
  paragraph?: TextStyle;
  code_inline?: TextStyle;
  blockquote?: ViewStyle;
  list?: ViewStyle;
  list_item?: ViewStyle;
}

/**
 * Version 1 has no colour for level 4, so that heading keeps its base look under such settings.
 */
type HeaderLevel = 'h1' | 'h2' | 'h3' | 'h5' | 'h6';

interface Version2Config extends MarkdownStyles {
  version: 2;
}
interface Version1Config {
  version?: unknown;
  hyperlinkColor?: string;
  boldTextColor?: string;
  headerColor?: Partial<Record<HeaderLevel, string>>;
  blockquote?: ViewStyle;
}

/** Style settings as screens and server content give them. */
export type ConfigurableMarkdownRules = Version2Config | Version1Config;

/**
 * The comparison is strict: a missing version, 1 or the string '2' all count as version 1.
 */
const isVersion2 = (config: ConfigurableMarkdownRules): config is Version2Config => config.version === 2;

/**
 * A missing or empty colour gives an empty style. A style with color set to undefined could wipe
 * out the base colour when styles are merged.
 */
const colorStyle = (color?: string): TextStyle => (color ? { color } : {});

export function getStylesFromConfigurableMarkdownRules(config?: ConfigurableMarkdownRules): MarkdownStyles {
  // Without settings bold text has no colour of its own and takes that of the text around it.
  // Version 1 settings, even an empty object, give it BLACK_60.
  if (!config) return {};
  // Version 2 settings already have the shape of the styles and are passed on as they are, not
  // copied.
  if (isVersion2(config)) return config;
  const { headerColor, boldTextColor, hyperlinkColor, blockquote } = config;
  return {
    heading1: colorStyle(headerColor?.h1),
    heading2: colorStyle(headerColor?.h2),
    heading3: colorStyle(headerColor?.h3),
    heading5: colorStyle(headerColor?.h5),
    heading6: colorStyle(headerColor?.h6),
    strong: { color: boldTextColor || COLORS.BLACK_60 },
    link: colorStyle(hyperlinkColor),
    blockquote,
  };
}

const isList = ({ type }: MarkdownNode) => type === 'bullet_list' || type === 'ordered_list';

/** A list item's marker takes the colour that its text begins with. */
export function getBulletIconColor(item: MarkdownNode, styles: MarkdownStyles) {
  let color = styles.paragraph?.color;
  let node: MarkdownNode | undefined = item;
  // Follows the first child from level to level down to a text. For "**Dose** daily" it passes the
  // strong node, notes the bold colour and stops at "Dose". A branch that ends without a text
  // leaves node undefined.
  while (node && node.type !== 'text') {
    if (node.type === 'strong') color = styles.strong?.color ?? color;
    node = node.children[0];
  }
  // A colour written into the text itself wins over the bold colour, and that over the
  // paragraph's. The result is undefined when none of them is set.
  return (node && parseFontColorFromString(node.content)[0]?.color) ?? color;
}

/** Unlike the kit's text it takes the look of the text around it. */
function ScaledText({ style, ...props }: TextProps) {
  return <Text maxFontSizeMultiplier={FONT_MULTIPLIER} style={scaledTextStyle(style)} {...props} />;
}

function drawImage({ attributes }: MarkdownNode) {
  return (
    <ScalableImage
      source={{ uri: attributes.src }}
      alt={attributes.alt}
      width={Dimensions.get('window').width - 2 * SPACING.MARGIN_HORIZONTAL}
      style={baseStyles.image}
    />
  );
}

/**
 * Code blocks look like body text. The line break that ends their content is cut off, or it would
 * show as an empty line.
 */
const drawPlainBlock: MarkdownRule = ({ content }) => (
  <ScaledText style={baseStyles.body}>{content.trimEnd()}</ScaledText>
);

/**
 * Both kinds of break become a line break inside the text, so a single new line in the source
 * shows as one.
 */
const drawLineBreak: MarkdownRule = () => '\n';

/** The kinds that look the same everywhere. */
const fixedRules: MarkdownRules = {
  // One text can hold several coloured parts. They are nested in an outer text so that they flow
  // on as one run of words instead of standing as separate blocks.
  text: ({ content }) => (
    <Text>
      {parseFontColorFromString(content).map((segment, index) => (
        <ScaledText key={index} style={colorStyle(segment.color)}>
          {segment.content}
        </ScaledText>
      ))}
    </Text>
  ),
  em: (_node, children) => <ScaledText style={baseStyles.em}>{children}</ScaledText>,
  s: (_node, children) => <ScaledText style={baseStyles.s}>{children}</ScaledText>,
  // Reads the cells from the node itself and leaves the drawn children unused. When parseTableNode
  // gives no data, nothing is drawn.
  table: (node) => {
    const data = parseTableNode(node);
    return data && <ScrollableTable data={data} />;
  },
  code_block: drawPlainBlock,
  fence: drawPlainBlock,
  hr: () => <Divider style={baseStyles.divider} />,
  image: drawImage,
  softbreak: drawLineBreak,
  hardbreak: drawLineBreak,
};

/**
 * Levels 2 to 5 take the default title and level 1 passes the larger one. The view around it makes
 * the heading one element with the header role, even if it holds bold words or links.
 */
function createHeadingRule(style?: TextStyle, Title = TitleMedium) {
  const drawHeading: MarkdownRule = (_node, children) => (
    <View accessible accessibilityRole="header">
      <Title style={[baseStyles.header, style]}>{children}</Title>
    </View>
  );
  return drawHeading;
}

function createListRules(styles: MarkdownStyles): MarkdownRules {
  // The ancestors leave out the list itself, so a list among them is an outer one. Only the
  // outermost list gets the bottom margin, and nested lists add no gap of their own.
  const drawList: MarkdownRule = (_node, children, ancestors) => (
    <View style={[!ancestors.some(isList) && baseStyles.list, styles.list]}>{children}</View>
  );

  return {
    bullet_list: drawList,
    ordered_list: drawList,
    list_item: (node, children, ancestors) => {
      // The first match is the nearest list, so a bullet list inside an ordered one gets dots and
      // not numbers.
      const list = ancestors.find(isList);
      // A dot says nothing when read aloud and is hidden from screen readers; a number stays
      // readable.
      const isBullet = list?.type === 'bullet_list';
      // Items are counted from the list's start, or from 1 if it has none. For "3) Third" and "4)
      // Fourth" the start is 3 and the indexes are 0 and 1, which gives "3)" and "4)" with the
      // bracket as markup.
      const start = Number(list?.attributes.start ?? 1);
      const color = getBulletIconColor(node, styles) ?? COLORS.BLACK_60;
      return (
        <View style={[baseStyles.listItem, styles.list_item]}>
          <ScaledText
            aria-hidden={isBullet}
            style={[baseStyles.marker, baseStyles.listBody, { color }, styles.paragraph]}
          >
            {isBullet ? '•' : `${start + node.index}${node.markup}`}
          </ScaledText>
          <View style={baseStyles.listContent}>{children}</View>
        </View>
      );
    },
  };
}

function createParagraphRules(styles: MarkdownStyles): MarkdownRules {
  const listBody = [baseStyles.listBody, styles.paragraph];

  /** Text that stands directly in a list item looks like list text, whatever it is. */
  const listBodyIn = (ancestors: MarkdownNode[]) => ancestors[0]?.type === 'list_item' && listBody;

  return {
    paragraph: ({ children: [first] }, children, ancestors) => {
      // A paragraph that begins with an image is drawn as that image alone, as a block outside of
      // any text.
      if (first?.type === 'image') return drawImage(first);
      // Looks through all ancestors, since a quoted paragraph may stand deeper than directly under
      // the quote.
      const isQuoted = ancestors.some(({ type }) => type === 'blockquote');
      // Later styles win: the quote's colour over the base, the configured paragraph over both,
      // and the list look over the quote's colour. Entries that are false are skipped.
      return (
        <ScaledText style={[baseStyles.body, isQuoted && baseStyles.quoted, styles.paragraph, listBodyIn(ancestors)]}>
          {children}
        </ScaledText>
      );
    },
    // Outside of a list item the style is false, so the text takes the look of what holds it, such
    // as a heading.
    textgroup: (_node, children, ancestors) => <ScaledText style={listBodyIn(ancestors)}>{children}</ScaledText>,
  };
}

/**
 * The settings are read once, here; a later change needs a new set of rules. The groups spread
 * below have no kind of node in common, so their order doesn't matter.
 */
export function createMarkdownRules(config?: ConfigurableMarkdownRules): MarkdownRules {
  const styles = getStylesFromConfigurableMarkdownRules(config);
  return {
    ...fixedRules,
    ...createListRules(styles),
    ...createParagraphRules(styles),
    heading1: createHeadingRule(styles.heading1, TitleLarge),
    heading2: createHeadingRule(styles.heading2),
    heading3: createHeadingRule(styles.heading3),
    heading4: createHeadingRule(styles.heading4),
    heading5: createHeadingRule(styles.heading5),
    // Level 6 serves as small print: it has neither a title component nor the header role.
    heading6: (_node, children) => <ScaledText style={[baseStyles.disclaimer, styles.heading6]}>{children}</ScaledText>,
    strong: (_node, children) => <ScaledText style={[baseStyles.strong, styles.strong]}>{children}</ScaledText>,
    link: ({ attributes }, children) => (
      <ScaledText
        accessibilityRole="link"
        onPress={() => openMarkdownLink(attributes.href)}
        style={[baseStyles.link, styles.link]}
      >
        {children}
      </ScaledText>
    ),
    // Inline code has its words in content, not in children, and is shown underlined.
    code_inline: ({ content }) => <ScaledText style={[baseStyles.underline, styles.code_inline]}>{content}</ScaledText>,
    blockquote: (_node, children) => <View style={[baseStyles.blockquote, styles.blockquote]}>{children}</View>,
  };
}

/**
 * Rules that read these while drawing may stand above them, but createParagraphRules reads them as
 * soon as it is called. So no set of rules may be built higher up in this module.
 */
const baseStyles = StyleSheet.create({
  header: { marginVertical: 8 },
  disclaimer: { ...TEXT_STYLES.LABEL_MEDIUM, color: COLORS.BLACK_60, marginBottom: 4 },
  link: { ...TEXT_STYLES.BODY_LARGE, color: THEME_COLORS.primary, textDecorationLine: 'underline' },
  body: { ...TEXT_STYLES.BODY_LARGE, color: COLORS.BLACK_60, marginVertical: 8 },
  quoted: { color: COLORS.ZRV_DARK_BLUE },
  listBody: { ...TEXT_STYLES.BODY_LARGE, color: COLORS.BLACK_60 },
  list: { marginBottom: 12 },
  listItem: { flexDirection: 'row', justifyContent: 'flex-start', marginTop: 8 },
  listContent: { flex: 1 },
  // Digits of one width: the texts behind them stand in line.
  marker: { marginHorizontal: 10, fontVariant: ['tabular-nums'] },
  strong: { fontWeight: 'bold' },
  em: { fontFamily: FONT_FAMILY_INTER_ITALIC, fontStyle: 'italic' },
  s: { textDecorationLine: 'line-through' },
  underline: { textDecorationLine: 'underline' },
  blockquote: {
    backgroundColor: COLORS.ZRV_LIGHT_CREAM,
    borderColor: COLORS.BLACK_12,
    borderRadius: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    marginVertical: 8,
  },
  divider: { backgroundColor: COLORS.BLACK_38, marginVertical: 8 },
  image: { marginTop: 15 },
});
