/*
 * Renders a list of sections, each of which holds its own open state, so opening one never closes
 * another. `Accordion` only decides which section starts open; from then on a press on the header
 * flips that section's state, and the body is mounted or removed accordingly.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { ChevronIcon } from './icons/ChevronIcon';
import { Text } from './kit';
import { animateNextLayout } from './motion';
import { PageLine } from './PageLine';
import { COLORS } from './tokens/colors';
import { TEXT_STYLES } from './tokens/textStyles';
import { DeprecatedH2 } from './typography';

interface AccordionSection {
  title: string;
  body: string;
  /**
   * Also serves as the React key, so it must be unique within the list; the header and the body
   * add their own suffixes to it.
   */
  testID: string;
}

function Section({ title, body, testID, isOpenAtFirst }: AccordionSection & { isOpenAtFirst: boolean }) {
  // The prop gives only the initial value: changing `openFirstSection` later neither opens nor
  // closes a section that is already mounted.
  const [isOpen, setIsOpen] = useState(isOpenAtFirst);

  const toggle = () => {
    // Has to come before the state change, as it is the layout following from that change that
    // should move.
    animateNextLayout(500);
    setIsOpen(!isOpen);
  };

  return (
    <>
      <TouchableOpacity accessibilityRole="button" aria-expanded={isOpen} activeOpacity={1} onPress={toggle}>
        <View style={styles.header} testID={`${testID}-header`}>
          <View style={styles.headerRow}>
            <View style={[styles.chevron, isOpen && styles.openChevron]}>
              <ChevronIcon startColor={COLORS.BRAND} endColor={COLORS.BRAND} width={20} height={20} />
            </View>
            <DeprecatedH2 style={styles.title}>{title}</DeprecatedH2>
          </View>
          <PageLine />
        </View>
      </TouchableOpacity>
      {isOpen ? (
        <View testID={`${testID}-body`}>
          <Text style={TEXT_STYLES.DEPRECATED_H3}>{body}</Text>
        </View>
      ) : null}
    </>
  );
}

interface Props {
  sections: AccordionSection[];
  openFirstSection?: boolean;
}

/** Titled texts that open and close, each on its own. */
export function Accordion({ sections, openFirstSection = true }: Props) {
  // With the default, index 0 starts open and the others closed; with `openFirstSection` false,
  // all start closed.
  return (
    <View>
      {sections.map((section, index) => (
        <Section key={section.testID} {...section} isOpenAtFirst={openFirstSection && index === 0} />
      ))}
    </View>
  );
}

/**
 * The title may shrink, so a long one wraps beside the 30-point chevron column instead of running
 * past the edge.
 */
const styles = StyleSheet.create({
  header: { marginTop: 40, marginBottom: 12 },
  headerRow: { flexDirection: 'row', alignItems: 'center' },
  chevron: { width: 30, alignItems: 'center', justifyContent: 'center' },
  openChevron: { transform: [{ rotate: '90deg' }] },
  title: { flexShrink: 1 },
});
