/*
 * Cuts a markdown text into a prefix and titled sections, and draws the sections as an accordion.
 * The split works on lines of source, before any markdown is parsed, and each piece then goes
 * through the markdown component by itself with the same rules. Each section keeps its own open
 * state, so several can be open at once, and its content is only drawn while it is open.
 */
import { useState } from 'react';
import { Animated, StyleSheet, TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon } from '../icons/fonts';
import { animateNextLayout } from '../motion';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { TitleMedium } from '../typography';
import { useAnimatedRotationStyle } from '../useAnimatedRotationStyle';
import { createMarkdownRules, type ConfigurableMarkdownRules, type MarkdownRules } from './createMarkdownRules';
import { Markdown } from './Markdown';

interface Section {
  title: string;
  content: string;
}
interface ChevronProps {
  iconColor?: string;
  iconSize?: number;
}

/**
 * Needs four hashes and then a space, so "##### Note" doesn't match: its fifth hash stands where
 * the space must be. Spaces before the hashes are allowed.
 */
const SECTION_HEADING = /^\s*#### (.*)$/;

/** Splits a text at its level-4 headings. What stands before the first, or under one without words, is the prefix. */
function splitIntoSections(text: string) {
  // The list starts with an untitled block, which takes the lines before the first heading. So
  // there is a last block to add to from the first line on.
  const blocks: { title?: string; lines: string[] }[] = [{ lines: [] }];
  for (const line of text.split(/\r?\n/)) {
    const title = SECTION_HEADING.exec(line)?.[1];
    // Compares with undefined and not for emptiness: a heading without words gives an empty title
    // and must still begin a new block.
    if (title === undefined) blocks.at(-1)?.lines.push(line);
    else blocks.push({ title, lines: [] });
  }

  const isLast = (index: number) => index === blocks.length - 1;
  // A heading directly followed by another is dropped, unless it is the last: "#### A" and "####
  // B" on two lines give only B. A blank line between them counts as a line, so A then stays, with
  // empty content.
  const sections = blocks.flatMap<Section>(({ title, lines }, index) =>
    title && (lines.length > 0 || isLast(index)) ? [{ title, content: lines.join('\n').trim() }] : [],
  );
  // The empty title counts as none here, so lines under a wordless heading join the prefix
  // wherever they stood. "#### A", "x", "#### ", "y" give the prefix "y" and one section.
  const untitled = blocks.filter(({ title }) => !title);
  return { prefix: untitled.flatMap(({ lines }) => lines).join('\n'), sections };
}

function AccordionSection({
  section: { title, content },
  rules,
  iconColor = COLORS.ZRV_ORANGE,
  iconSize = 24,
  isLast,
}: { section: Section; rules: MarkdownRules; isLast: boolean } & ChevronProps) {
  const [isOpen, setIsOpen] = useState(false);
  const borderColor = useAppTheme().colors.borderColorOnSurface;
  const rotation = useAnimatedRotationStyle(isOpen, { rotationDegrees: 180, duration: 200 });

  const toggle = () => {
    // Comes before the state change, whose new layout it is meant to animate.
    animateNextLayout();
    setIsOpen(!isOpen);
  };

  return (
    <View style={[styles.section, isLast && styles.lastSection, { borderColor }]}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-expanded={isOpen}
        testID={`SectionedMarkdown-${title}`}
        onPress={toggle}
        style={[styles.header, isOpen && styles.openHeader]}
      >
        <TitleMedium style={styles.title}>{title}</TitleMedium>
        <Animated.View style={rotation}>
          <MaterialCommunityIcon name="chevron-down" color={iconColor} size={iconSize} />
        </Animated.View>
      </TouchableOpacity>
      {isOpen ? (
        <View style={styles.content}>
          <Markdown rules={rules}>{content}</Markdown>
        </View>
      ) : null}
    </View>
  );
}

interface Props {
  children: string;
  extraMarkdownRules?: ConfigurableMarkdownRules;
  sectionChevronProps?: ChevronProps;
  /**
   * Takes the place of the default container style and isn't added to it, so flexGrow is gone
   * unless the caller sets it.
   */
  containerStyle?: StyleProp<ViewStyle>;
  prefixContainerStyle?: StyleProp<ViewStyle>;
}

/** Markdown whose level-4 headings open and close what stands under them. */
export function SectionedMarkdown({
  children,
  extraMarkdownRules,
  sectionChevronProps,
  containerStyle = styles.container,
  prefixContainerStyle,
}: Props) {
  // Made again when this component draws, but not when a section opens, since that state lives in
  // the section.
  const rules = createMarkdownRules(extraMarkdownRules);
  const { prefix, sections } = splitIntoSections(children);
  return (
    <View style={containerStyle}>
      {prefix ? (
        <View style={prefixContainerStyle}>
          <Markdown rules={rules}>{prefix}</Markdown>
        </View>
      ) : null}
      {sections.map((section, index) => (
        <AccordionSection
          key={`${index}-${section.title}`}
          section={section}
          rules={rules}
          isLast={index === sections.length - 1}
          {...sectionChevronProps}
        />
      ))}
    </View>
  );
}

/**
 * Each section draws the line above itself and the last one also the line below, so neighbours
 * share a single line.
 */
const styles = StyleSheet.create({
  container: { flexGrow: 1 },
  section: { borderTopWidth: 1 },
  lastSection: { borderBottomWidth: 1 },
  header: { flexDirection: 'row', alignItems: 'center', paddingVertical: 16 },
  openHeader: { paddingBottom: 8 },
  title: { flex: 1 },
  content: { marginBottom: 8 },
});
