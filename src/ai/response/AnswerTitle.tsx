import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { TitleLarge } from '#/design/typography';

interface Props {
  title: string;
  /** The answer. Its places are told from the top of the space under the title. */
  children: ReactNode;
}

export function AnswerTitle({ title, children }: Props) {
  return (
    <View>
      <View accessible accessibilityRole="header">
        <TitleLarge>{title}</TitleLarge>
      </View>
      <View style={styles.answer}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ answer: { marginTop: 24 } });
