/*
 * Stacks a page title over an optional subtitle; an empty subtitle draws nothing.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../kit';
import { COLORS } from '../tokens/colors';
import { SPACING } from '../tokens/spacing';
import { HeadlineSmall } from '../typography';

interface Props {
  title: string;
  titleTestID?: string;
  subtitle?: string;
}

/** Title block at the top of a page's content. */
export function PageHeader({ title, titleTestID, subtitle }: Props) {
  // The header role sits on a wrapper around the title alone, so that a screen reader announces
  // the title as a heading and reads the subtitle as separate text.
  return (
    <View style={styles.block}>
      <View accessible accessibilityRole="header">
        <HeadlineSmall testID={titleTestID} style={styles.title}>
          {title}
        </HeadlineSmall>
      </View>
      {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginBottom: 10 },
  title: { marginBottom: SPACING.SMALL },
  subtitle: { color: COLORS.BLACK_60, fontSize: 14, lineHeight: 20 },
});
