import { useState } from 'react';

import { RadioGroup } from '#/journeys/answers/RadioGroup';

import type { QuestionSettings } from '../questionParams';
import { QuestionPageWrapper } from '../QuestionPageWrapper';
import { useAnswerSave, type QuestionPageProps } from './questionPage';

type Props = QuestionPageProps & Pick<QuestionSettings, 'singleSelectProps'>;

/** One choice of several. As a rule a tap is the answer already. */
export function SingleSelectQuestionPage({ singleSelectProps, required, onSave, ...page }: Props) {
  const { answerOptions = [], currentAnswer, disableSingleClickSave } = singleSelectProps;
  const [selectedKey, setSelectedKey] = useState(currentAnswer);
  const { save, frame } = useAnswerSave(selectedKey, onSave);

  function select(key: string) {
    frame.setErrorMessage(null);
    setSelectedKey(key);
    if (!disableSingleClickSave) save(key, key);
  }

  function pressNext() {
    if (required && selectedKey === undefined) frame.setErrorMessage('Please select an option');
    else save(selectedKey);
  }

  return (
    <QuestionPageWrapper {...page} {...frame} onNext={pressNext}>
      <RadioGroup items={answerOptions} selectedKey={selectedKey} onSelect={select} pendingQuery={frame.loading} />
    </QuestionPageWrapper>
  );
}
