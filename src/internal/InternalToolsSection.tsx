/*
 * Draws a titled header that folds and unfolds the content below it. The open state lives in the
 * section and starts from `defaultOpen`, so later changes of that prop have no effect. State held
 * inside the content is lost on closing, while state held by the parent stays.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Divider } from '#/design/kit';
import { Title } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { useToggle } from '#/design/useToggle';

interface Props {
  sectionTitle: string;
  defaultOpen?: boolean;
  subSection?: boolean;
  /**
   * Stacks the section against its siblings; left undefined, the usual drawing order holds.
   */
  zIndex?: number;
  /** Mounted anew each time the section is opened. */
  children?: ReactNode;
}

export function InternalToolsSection({ sectionTitle, defaultOpen = false, subSection, zIndex, children }: Props) {
  // The header calls `toggle()` with no argument, which flips the value; given as the handler
  // itself, it would take the press event for the next value.
  const [isOpen, toggle] = useToggle(defaultOpen);
  const { colors } = useAppTheme();
  return (
    <View style={[subSection && styles.subSection, { zIndex }]}>
      <Pressable
        testID={`InternalToolsSection-${sectionTitle}`}
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => toggle()}
        style={styles.header}
      >
        <Title style={styles.title}>{sectionTitle}</Title>
        <MaterialCommunityIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={24} color={colors.icon} />
      </Pressable>
      <Divider />
      {isOpen && children}
    </View>
  );
}

const styles = StyleSheet.create({
  subSection: { marginLeft: 16 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginVertical: 10 },
  title: { flexShrink: 1 },
});
