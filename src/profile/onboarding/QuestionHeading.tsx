/*
 * Draws the title of a question and, if there is one, the subtitle below it.
 */
import { StyleSheet, View } from 'react-native';

import { TEXT_STYLES } from '#/design/tokens/textStyles';
import { BodyMedium, TitleLarge } from '#/design/typography';

/** What a page asks, and why. */
export function QuestionHeading({ title, subtitle }: { title: string; subtitle?: string }) {
  // The wrapping view makes the title a single accessible element with the header role. A missing
  // or empty subtitle renders nothing, so it leaves no margin behind.
  return (
    <>
      <View accessible accessibilityRole="header" style={styles.title}>
        <TitleLarge testID="QuestionTitleText" style={TEXT_STYLES.TITLE_MEDIUM}>
          {title}
        </TitleLarge>
      </View>
      {subtitle ? (
        <BodyMedium testID="QuestionSubtitleText" style={styles.subtitle}>
          {subtitle}
        </BodyMedium>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  subtitle: { marginBottom: 8 },
});
