/*
 * Shows the options of a question as a radio group with one selected key. Taps, typed texts and
 * picked dates go up through `changeAnswer` and come back down in `given`, so nothing is kept
 * here. A plain option also sends the answer at once.
 */
import { isValid } from 'date-fns';

import { trackError } from '#/analytics/errors';
import { RadioGroup } from '#/journeys/answers/RadioGroup';

import type { SingleQuestion } from '../questionnaireState';
import { QuestionContent } from './QuestionContent';
import type { QuestionProps } from './questionProps';

/** One of several options. The tap on it sends the answer, unless the option asks for more. */
export function SingleSelectQuestion({ question, given, changeAnswer, ...page }: QuestionProps<SingleQuestion>) {
  const { text, info, answers } = question;
  const { customTextAnswers, dateTimeAnswers } = given;
  const { currentQuestionNumber, isOnboarding, pendingQuery, answerQuestion } = page;

  function select(key: string) {
    const selected = { selectedAnswer: [key] };
    changeAnswer(selected);
    const option = answers.find((one) => one.key === key);
    // `given` is still the one from before the tap, as `changeAnswer` can't alter the props of
    // this render. Without merging `selected` in, the previous choice would be sent.
    if (!option?.type && !option?.allowCustomText) answerQuestion({ ...given, ...selected });
  }

  function pickDate(key: string, date: Date) {
    // The new object holds just this key, unlike the typed texts below, which are spread over the
    // earlier ones.
    if (isValid(date)) return changeAnswer({ selectedAnswer: [key], dateTimeAnswers: { [key]: date } });
    trackError(`Could not determine a proper date from selector ${date}`);
  }

  return (
    <QuestionContent {...{ text, info, currentQuestionNumber, isOnboarding }} testID="SingleSelectQuestionView">
      <RadioGroup
        items={answers}
        selectedKey={given.selectedAnswer[0]}
        onSelect={select}
        onDatetimeSelected={pickDate}
        customTextAnswers={customTextAnswers}
        setCustomTextAnswer={(key, typed) =>
          changeAnswer({ customTextAnswers: { ...customTextAnswers, [key]: typed } })
        }
        dateTimeAnswers={dateTimeAnswers}
        pendingQuery={pendingQuery}
      />
    </QuestionContent>
  );
}
