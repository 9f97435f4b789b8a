import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { CancelButton } from '#/design/buttons/CancelButton';
import { confirmDiscardChanges } from '#/design/dialogs';
import { Markdown } from '#/design/markdown/Markdown';
import { QUESTION_PAGE_MARKDOWN_RULES } from '#/design/markdown/markdownRules';
import { NextFooter } from '#/design/page/NextFooter';
import { StandardPage } from '#/design/page/StandardPage';
import { ProgressBar } from '#/design/ProgressBar';
import { TitleMedium } from '#/design/typography';

export interface QuestionPageFrame {
  title: string;
  /** Markdown. */
  subtitle?: string;
  /** From 0 to 1. Without it there is no bar. */
  progressBarPercentage?: number;
  /** Told before the page goes back. */
  onBack?: () => unknown;
  /** Gives the page a close button. */
  onCancel?: () => unknown;
}

interface Props extends QuestionPageFrame {
  children: ReactNode;
  /** Whether there is something to lose by leaving. */
  hasChanges: boolean;
  /** As `useUnsavedChanges` gives it. */
  leaveStored: (leave: () => unknown) => unknown;
  onNext: () => void;
  errorMessage: string | null;
  setErrorMessage: (message: string | null) => void;
  /** An answer is being saved. People needn't wait for it: the way back stays open. */
  loading: boolean;
}

/** The frame of a page that asks one question. */
export function QuestionPageWrapper({ hasChanges, leaveStored, loading, onBack, onCancel, ...props }: Props) {
  const { title, subtitle, progressBarPercentage, errorMessage, setErrorMessage } = props;
  const { goBack } = useNavigation();

  function pressBack() {
    onBack?.();
    goBack();
  }

  /** What it leads to closes this page only later, when nobody knows any more what it is asked about. */
  function pressCancel() {
    const leave = () => leaveStored(() => onCancel?.());
    confirmDiscardChanges(hasChanges, { onPressOk: leave, onNothingToDiscard: leave });
  }

  return (
    <StandardPage
      testID="QuestionPageWrapper"
      disableTopPadding
      onBack={pressBack}
      navBarChildren={onCancel && <CancelButton disabled={loading} onPress={pressCancel} />}
      progressBar={
        progressBarPercentage === undefined ? null : <ProgressBar type="determinate" progress={progressBarPercentage} />
      }
      footerComponent={
        <NextFooter loading={loading} error={errorMessage} setError={setErrorMessage} onPress={props.onNext} />
      }
    >
      <View accessible accessibilityRole="header" style={styles.title}>
        <TitleMedium>{title}</TitleMedium>
      </View>
      {subtitle ? <Markdown rules={QUESTION_PAGE_MARKDOWN_RULES}>{subtitle}</Markdown> : null}
      <View style={styles.answer}>{props.children}</View>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 8 },
  answer: { marginTop: 24 },
});
