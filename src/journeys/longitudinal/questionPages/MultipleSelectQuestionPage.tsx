import { useState } from 'react';

import { CheckboxGroup } from '#/journeys/answers/CheckboxGroup';

import type { QuestionSettings } from '../questionParams';
import { QuestionPageWrapper } from '../QuestionPageWrapper';
import { useAnswerSave, type QuestionPageProps } from './questionPage';

type Props = QuestionPageProps & Pick<QuestionSettings, 'multipleSelectProps'>;

/** Several choices of one group: those of different groups exclude each other. */
export function MultipleSelectQuestionPage({ multipleSelectProps, required, onSave, ...page }: Props) {
  const { answerGroups = [], currentAnswer = [] } = multipleSelectProps;
  const [selectedKeys, setSelectedKeys] = useState(currentAnswer);
  const { save, frame } = useAnswerSave(selectedKeys.join(), onSave);

  const groupOf = (wanted?: string) => answerGroups.find((group) => group.some(({ key }) => key === wanted));

  function toggle(key: string, wasSelected: boolean) {
    frame.setErrorMessage(null);
    if (wasSelected) setSelectedKeys(selectedKeys.filter((selected) => selected !== key));
    else if (groupOf(selectedKeys[0]) === groupOf(key)) setSelectedKeys([...selectedKeys, key]);
    else setSelectedKeys([key]);
  }

  function pressNext() {
    const isEmpty = selectedKeys.length === 0;
    if (required && isEmpty) frame.setErrorMessage('Please select at least one option');
    else save(isEmpty ? undefined : selectedKeys);
  }

  const items = answerGroups.flat().map(({ key, text }) => ({ key, label: text }));
  return (
    <QuestionPageWrapper {...page} {...frame} onNext={pressNext}>
      <CheckboxGroup items={items} selectedKeys={selectedKeys} onSelect={toggle} pendingQuery={frame.loading} />
    </QuestionPageWrapper>
  );
}
