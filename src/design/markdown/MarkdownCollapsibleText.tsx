/*
 * Splits a text at its line breaks and hands either the first line or the whole to the markdown
 * component, as a local state says that the button flips.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TextButton } from '../buttons/TextButton';
import { Markdown } from './Markdown';

/** Shows the first line of a text until the user asks for more. */
export function MarkdownCollapsibleText({ fullText }: { fullText: string }) {
  const [isCollapsed, setIsCollapsed] = useState(true);
  const [firstLine, ...furtherLines] = fullText.split('\n');
  // A text without a line break has nothing to unfold and gets no button. The state hook stands
  // above this return because React needs the same hooks in each draw.
  if (furtherLines.length === 0) return <Markdown>{fullText}</Markdown>;

  return (
    <View>
      <Markdown>{isCollapsed ? `${firstLine} …` : fullText}</Markdown>
      <TextButton
        testID="MarkdownCollapsibleText-toggle"
        onPress={() => setIsCollapsed(!isCollapsed)}
        style={styles.toggle}
      >
        {isCollapsed ? 'Show More' : 'Show Less'}
      </TextButton>
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { marginLeft: 'auto', marginBottom: 15 },
});
