import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { QuestionTitle } from '#/design/markdown/QuestionTitle';
import { ProgressBar } from '#/design/ProgressBar';
import { SPACING } from '#/design/tokens/spacing';

import { CollapsibleText } from './CollapsibleText';

interface Props {
  text?: string;
  info?: string;
  /** How many questions there will be, nobody knows: the bar comes ever closer to its end. */
  currentQuestionNumber?: number;
  isOnboarding?: boolean;
  testID: string;
  children: ReactNode;
}

/** During onboarding, other pages come before the questionnaire and after it. */
const ONBOARDING_RANGE = { minProgress: 0.2, maxProgress: 0.7 };

/** What a question asks, and why, above the means to answer it. */
export function QuestionContent({ text, info, currentQuestionNumber, isOnboarding, testID, children }: Props) {
  return (
    <View testID={testID}>
      {currentQuestionNumber ? (
        <ProgressBar
          type="neverEnding"
          itemsCompleted={Math.max(currentQuestionNumber - 1, 0)}
          {...(isOnboarding && ONBOARDING_RANGE)}
        />
      ) : null}
      {text?.trim() ? <QuestionTitle testID="QuestionTitleText">{text}</QuestionTitle> : null}
      {info?.trim() ? (
        <CollapsibleText
          text={info}
          textTestID="QuestionSubheaderText"
          expandButtonTestID="QuestionSubheaderExpandButton"
        />
      ) : null}
      <View style={styles.answers}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ answers: { marginTop: SPACING.SMALL } });
