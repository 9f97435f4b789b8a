import { parseISO } from 'date-fns';

import { action, flag, listOf, oneOf, record, text, type Reader } from '#/content/elements/fields';

/** A question as the server describes it in the parameters of its page, with the answer given earlier. */

interface Choice {
  key: string;
  text: string;
}

const choiceFields = record<Choice>({ key: text, text });

const choice: Reader<Choice> = (value) => {
  const { key, text: label = '' } = choiceFields(value) ?? {};
  return key === undefined ? undefined : { key, text: label };
};

const dateOrText: Reader<Date | string> = (value) => (value instanceof Date ? value : text(value));

const date: Reader<Date> = (value) => {
  const moment = typeof value === 'string' ? parseISO(value) : value;
  return moment instanceof Date && !isNaN(moment.getTime()) ? moment : undefined;
};

const singleSelectProps = record({
  answerOptions: listOf(choice),
  currentAnswer: text,
  /** A tap only selects; the button saves. */
  disableSingleClickSave: flag,
});

const multipleSelectProps = record({
  /** Choices of different groups exclude each other. */
  answerGroups: listOf(listOf(choice)),
  currentAnswer: listOf(text),
});

const textInputProps = record({
  label: text,
  placeholder: text,
  variant: oneOf('normal', 'numeric', 'multiline'),
  multiline: flag,
  currentAnswer: text,
});

const phoneInputProps = record({
  label: text,
  placeholder: text,
  showClearIcon: flag,
  autoFocus: flag,
  currentAnswer: text,
});

const dateInputProps = record({
  mode: oneOf('date', 'datetime', 'time'),
  currentAnswer: dateOrText,
  /** The answer is a day of the calendar, the same in every time zone. */
  excludeTimezone: flag,
  /** Analytics hears of the month only. */
  yyyymmDateToAmplitude: flag,
  label: text,
  initialPlaceholderText: text,
  disableMaximumDate: flag,
  minimumDate: date,
  timezone: text,
  showYear: flag,
});

export const questionParams = record({
  title: text,
  /** Markdown. */
  subtitle: text,
  required: flag,
  questionType: oneOf('single-select', 'multiple-select', 'text', 'phone', 'date'),
  singleSelectProps,
  multipleSelectProps,
  textInputProps,
  phoneInputProps,
  dateInputProps,
  stepKey: text,
  sectionKey: text,
  featureName: text,
  componentName: text,
  /** Gives the page a close button. */
  cancelAction: action,
  hideProgressBar: flag,
  includeAnswerInEventData: flag,
});

export type LongitudinalJourneyQuestionParams = NonNullable<ReturnType<typeof questionParams>>;
export type QuestionType = NonNullable<LongitudinalJourneyQuestionParams['questionType']>;
export type DateInputProps = NonNullable<ReturnType<typeof dateInputProps>>;

/** The settings of each type of question. */
export interface QuestionSettings {
  singleSelectProps: NonNullable<ReturnType<typeof singleSelectProps>>;
  multipleSelectProps: NonNullable<ReturnType<typeof multipleSelectProps>>;
  textInputProps: NonNullable<ReturnType<typeof textInputProps>>;
  phoneInputProps: NonNullable<ReturnType<typeof phoneInputProps>>;
  dateInputProps: DateInputProps;
}
