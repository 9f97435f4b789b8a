import { useRef, useState } from 'react';

import { isValueEmpty } from '#/journeys/answers/isValueEmpty';
import { PhoneNumberInput, type PhoneNumberHandle } from '#/journeys/answers/PhoneNumberInput';

import type { QuestionSettings } from '../questionParams';
import { QuestionPageWrapper } from '../QuestionPageWrapper';
import { useAnswerSave, type QuestionPageProps } from './questionPage';

type Props = QuestionPageProps & Pick<QuestionSettings, 'phoneInputProps'>;

/** A phone number, which has to be one that can exist. */
export function PhoneQuestionPage({ phoneInputProps, required, onSave, ...page }: Props) {
  const { currentAnswer, ...inputProps } = phoneInputProps;
  const field = useRef<PhoneNumberHandle>(null);
  const [inputError, setInputError] = useState<string>();
  const [input, setInput] = useState(currentAnswer && getFormattedValue(currentAnswer));
  const { save, frame } = useAnswerSave(input || undefined, onSave);

  function readField() {
    const { value, fullPhoneNumber = '', isValid = false } = field.current ?? {};
    return { number: isValueEmpty(value) ? undefined : getFormattedValue(fullPhoneNumber), isValid };
  }

  function refuse(reason: string) {
    setInputError(reason);
    field.current?.focus();
  }

  function pressNext() {
    const { number, isValid } = readField();
    if (!number && required) refuse('Please enter a phone number');
    else if (number && !isValid) refuse('This phone number is invalid.');
    else save(number);
  }

  return (
    <QuestionPageWrapper {...page} {...frame} onNext={pressNext}>
      <PhoneNumberInput
        {...inputProps}
        inputRef={field}
        defaultValue={currentAnswer}
        inputErrorText={inputError}
        setInputErrorText={setInputError}
        onChangeNumber={(number) => setInput(number && getFormattedValue(number))}
        disabled={frame.loading}
      />
    </QuestionPageWrapper>
  );
}

/** "+" and digits, however the field writes the number. */
export function getFormattedValue(fullPhoneNumber: string): string {
  return `+${fullPhoneNumber.replace(/\D/g, '')}`;
}
