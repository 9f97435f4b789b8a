import { useState } from 'react';

import { DateTimePicker } from '#/design/forms/DateTimePicker';

import type { QuestionSettings } from '../questionParams';
import { QuestionPageWrapper } from '../QuestionPageWrapper';
import { convertCurrentAnswerToDate, getInitialPlaceholderText, processSelectedDate } from './dateAnswers';
import { useAnswerSave, type QuestionPageProps } from './questionPage';

type Props = QuestionPageProps & Pick<QuestionSettings, 'dateInputProps'>;

/** A day, a time of day, or both. */
export function DateQuestionPage({ dateInputProps, required, onSave, ...page }: Props) {
  const {
    mode = 'date',
    currentAnswer: _,
    excludeTimezone,
    yyyymmDateToAmplitude: __,
    initialPlaceholderText = getInitialPlaceholderText(mode),
    disableMaximumDate = true,
    ...pickerProps
  } = dateInputProps;
  const [date, setDate] = useState(() => convertCurrentAnswerToDate(dateInputProps));
  const { save, frame } = useAnswerSave(date?.getTime(), onSave);

  function pick(picked: Date) {
    frame.setErrorMessage(null);
    setDate(picked);
  }

  function pressNext() {
    if (required && !date) frame.setErrorMessage(`Please select a ${mode === 'time' ? 'time' : 'date'}`);
    else save(processSelectedDate(date, { mode, excludeTimezone }));
  }

  return (
    <QuestionPageWrapper {...page} {...frame} onNext={pressNext}>
      <DateTimePicker
        {...pickerProps}
        mode={mode}
        initialDateTime={date}
        initialPlaceholderText={date ? undefined : initialPlaceholderText}
        disableMaximumDate={disableMaximumDate}
        dateTimeSelectedCallback={pick}
        callbackOnCancel={false}
        disabled={frame.loading}
      />
    </QuestionPageWrapper>
  );
}
