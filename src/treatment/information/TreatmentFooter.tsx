import { StyleSheet, View } from 'react-native';

import { Markdown } from '#/design/markdown/Markdown';
import { TREATMENT_FOOTER_MARKDOWN_RULES } from '#/design/markdown/markdownRules';
import { SPACING } from '#/design/tokens/spacing';

/** Sources and small print, which editors begin with a space that can't be seen. */
export function TreatmentFooter({ markdown }: { markdown: string }) {
  return (
    <View style={styles.footer}>
      <Markdown rules={TREATMENT_FOOTER_MARKDOWN_RULES}>{markdown.replace(/^&nbsp;\s*/i, '').trim()}</Markdown>
    </View>
  );
}

const styles = StyleSheet.create({ footer: { marginTop: SPACING.SPACE_6 } });
