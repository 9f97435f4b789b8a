import { useEffect, useState } from 'react';
import { AccessibilityInfo, Platform, View } from 'react-native';

import { MarkdownBlock } from '#/design/markdown/Markdown';
import { AI_RESPONSE_MARKDOWN_RULES } from '#/design/markdown/markdownRules';

import { createReveal, withoutMarks } from './revealMarkdown';

interface Props {
  text: string;
  /** How many of its characters are there. */
  typed: number;
  isComplete: boolean;
}

/** A text that grows. Screen readers get it once, when it is all there. */
export function TypedMarkdown({ text, typed, isComplete }: Props) {
  const reveal = createReveal(text);
  const [isOldNews] = useState(isComplete);

  useEffect(() => {
    if (isComplete && !isOldNews) AccessibilityInfo.announceForAccessibility(withoutMarks(text));
  }, [isComplete, isOldNews, text]);

  return (
    // Browsers announce by this alone; a phone would read out each line that changes.
    <View aria-live={Platform.OS === 'web' ? 'polite' : undefined}>
      <View aria-hidden={!isComplete}>
        {reveal(typed).map((node) => (
          <MarkdownBlock key={node.key} node={node} rules={AI_RESPONSE_MARKDOWN_RULES} />
        ))}
      </View>
    </View>
  );
}
