import { CheckboxGroup } from '#/journeys/answers/CheckboxGroup';

import type { GivenAnswer } from '../givenAnswer';
import type { MultipleQuestion } from '../questionnaireState';
import { QuestionContent } from './QuestionContent';
import type { QuestionProps } from './questionProps';

/** Any number of options of one group. */
export function MultipleSelectQuestion({ question, given, changeAnswer, ...page }: QuestionProps<MultipleQuestion>) {
  const { text, info, answerGroups } = question;
  const { customTextAnswers } = given;
  const { currentQuestionNumber, isOnboarding, pendingQuery } = page;

  return (
    <QuestionContent {...{ text, info, currentQuestionNumber, isOnboarding }} testID="MultipleSelectQuestionView">
      <CheckboxGroup
        items={answerGroups.flat().map(({ text: label, ...option }) => ({ ...option, label }))}
        itemRootTestID="MultiSelectCheckboxOption"
        selectedKeys={given.selectedAnswer}
        onSelect={(key) => changeAnswer(toggle(key, question, given))}
        customTextAnswers={customTextAnswers}
        setCustomTextAnswer={(key, typed) =>
          changeAnswer({ customTextAnswers: { ...customTextAnswers, [key]: typed } })
        }
        pendingQuery={pendingQuery}
      />
    </QuestionContent>
  );
}

/** An option of another group takes the place of all that were chosen. What was typed under an option goes with it. */
function toggle(
  key: string,
  { answerGroups }: MultipleQuestion,
  { selectedAnswer, customTextAnswers }: GivenAnswer,
): Partial<GivenAnswer> {
  const group = answerGroups.find((options) => options.some((option) => option.key === key)) ?? [];
  const wasSelected = selectedAnswer.includes(key);
  const isOfSameGroup = group.some((option) => option.key === selectedAnswer[0]);

  const kept = wasSelected || isOfSameGroup ? selectedAnswer.filter((one) => one !== key) : [];
  return {
    selectedAnswer: wasSelected ? kept : [...kept, key],
    customTextAnswers: Object.fromEntries(kept.map((one) => [one, customTextAnswers[one] ?? ''])),
  };
}
