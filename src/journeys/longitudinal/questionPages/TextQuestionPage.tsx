import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { AnswerTextInput } from '#/journeys/answers/AnswerTextInput';

import type { QuestionSettings } from '../questionParams';
import { QuestionPageWrapper } from '../QuestionPageWrapper';
import { useAnswerSave, type QuestionPageProps } from './questionPage';

type Props = QuestionPageProps & Pick<QuestionSettings, 'textInputProps'>;

/** An answer in people's own words. */
export function TextQuestionPage({ textInputProps, required, onSave, ...page }: Props) {
  const { currentAnswer = '', ...inputProps } = textInputProps;
  const [input, setInput] = useState(currentAnswer);
  const answer = input.trim();
  const { save, frame } = useAnswerSave(answer, onSave);
  const isLong = inputProps.multiline || inputProps.variant === 'multiline';

  function change(text: string) {
    frame.setErrorMessage(null);
    setInput(text);
  }

  function pressNext() {
    if (required && !answer) frame.setErrorMessage('Please enter a value');
    else save(answer);
  }

  return (
    <QuestionPageWrapper {...page} {...frame} onNext={pressNext}>
      <AnswerTextInput
        {...inputProps}
        accessibilityLabel={inputProps.label ?? page.title}
        value={input}
        onChangeText={change}
        disabled={frame.loading}
        contentStyle={isLong && styles.long}
        testID="TextQuestionInput"
      />
    </QuestionPageWrapper>
  );
}

const styles = StyleSheet.create({ long: { minHeight: 120 } });
