/*
 * Shows a text field whose content is the first entry of `selectedAnswer`. A change of the text
 * replaces that array through `changeAnswer`, and the field shows what comes back in `given`, or
 * an empty text before that. Nothing is sent from here.
 */
import { AnswerTextInput } from '#/journeys/answers/AnswerTextInput';

import type { TextQuestion as Question } from '../questionnaireState';
import { QuestionContent } from './QuestionContent';
import type { QuestionProps } from './questionProps';

/** A question that people answer in their own words. */
export function TextQuestion({ question, given, changeAnswer, ...page }: QuestionProps<Question>) {
  const { text, info, placeholder, style } = question;
  const { currentQuestionNumber, isOnboarding, pendingQuery } = page;

  return (
    <QuestionContent {...{ text, info, currentQuestionNumber, isOnboarding }} testID="TextQuestionView">
      <AnswerTextInput
        accessibilityLabel={text}
        variant={style}
        placeholder={placeholder}
        value={given.selectedAnswer[0] ?? ''}
        onChangeText={(typed) => changeAnswer({ selectedAnswer: [typed] })}
        disabled={pendingQuery}
        testID="TextQuestionInput"
      />
    </QuestionContent>
  );
}
