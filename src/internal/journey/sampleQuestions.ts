/*
 * Holds fixed params for the question page, covering select, phone, text, date and time questions.
 * The `questionType` goes with one matching props object, such as `singleSelectProps` for
 * "single-select", which carries the choices or input settings and, in some samples, an answer
 * already given. The date and time samples are built by spreading one base sample, so a change to
 * that base reaches them all.
 */
import { PRIVACY_POLICY_URL, TERMS_OF_SERVICE_URL } from '#/base/legalLinks';
import type { LongitudinalJourneyQuestionParams } from '#/journeys/longitudinal/questionParams';
import type { DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';

type Params = LongitudinalJourneyQuestionParams;

/** One question of each kind, as the server sends them. */

const cancelAction: DataDrivenSingleAction<'navigate'> = {
  type: 'navigate',
  requiresVersionGt: '0.0.0',
  payload: { routeName: 'Profile', params: {} },
};

/**
 * The key is what `currentAnswer` refers to, and the text is what people read. A key renamed in a
 * sample must be renamed in its `currentAnswer` too.
 */
const option = (key: string, text: string) => ({ key, text });
const declined = option('declined', 'I prefer not to say');

/**
 * The only sample whose current answer is a list, as several choices may hold at once. "declined"
 * stands in a group of its own, apart from the choices that can be combined. The cancel action is
 * wrapped in an array here and passed bare in the other samples, so both forms get exercised.
 */
export const RACE_QUESTION_PARAMS: Params = {
  title: 'How do you describe your race?',
  subtitle: 'Choose all that apply.',
  questionType: 'multiple-select',
  multipleSelectProps: {
    answerGroups: [
      [
        option('native', 'American Indian or Alaska Native'),
        option('asian', 'Asian'),
        option('black', 'Black or African American'),
        option('pacific', 'Native Hawaiian or other Pacific Islander'),
        option('white', 'White'),
      ],
      [declined],
    ],
    currentAnswer: ['native', 'asian', 'white'],
  },
  required: true,
  stepKey: 'raceQuestion',
  cancelAction: [cancelAction],
};

export const ETHNICITY_QUESTION_PARAMS: Params = {
  title: 'Are you of Hispanic or Latino origin?',
  questionType: 'single-select',
  singleSelectProps: { answerOptions: [option('yes', 'Yes'), option('no', 'No'), declined], currentAnswer: 'yes' },
  required: true,
  stepKey: 'ethnicityQuestion',
  cancelAction,
};

/**
 * Has no `currentAnswer`, unlike the ethnicity sample, and so shows a select question that nobody
 * has answered yet.
 */
export const GENDER_QUESTION_PARAMS: Params = {
  title: 'How do you describe your gender?',
  questionType: 'single-select',
  singleSelectProps: {
    answerOptions: [
      option('woman', 'Woman'),
      option('man', 'Man'),
      option('transWoman', 'Transgender woman'),
      option('transMan', 'Transgender man'),
      option('nonBinary', 'Non-binary'),
      option('fluid', 'Genderfluid'),
      option('other', 'In another way'),
      declined,
    ],
  },
  required: true,
  stepKey: 'genderQuestion',
  cancelAction,
};

export const SEX_AT_BIRTH_QUESTION_PARAMS: Params = {
  title: 'Which sex were you assigned at birth?',
  subtitle: 'Some recommendations depend on it.',
  questionType: 'single-select',
  singleSelectProps: {
    answerOptions: [option('female', 'Female'), option('male', 'Male'), option('intersex', 'Intersex'), declined],
  },
  required: true,
  stepKey: 'sexAtBirthQuestion',
  cancelAction,
};

/**
 * The two paragraphs are joined by a blank line, and the links are written in Markdown. The
 * current answer includes the country code, which the placeholder leaves out.
 */
export const PHONE_QUESTION_PARAMS: Params = {
  title: 'What is your phone number?',
  subtitle: [
    'With your number you agree that Zorvane sends you text messages. Your phone company may charge for them.',
    `See our [terms of service](${TERMS_OF_SERVICE_URL}) and [privacy policy](${PRIVACY_POLICY_URL}).`,
  ].join('\n\n'),
  questionType: 'phone',
  phoneInputProps: {
    currentAnswer: '+12133734253',
    label: 'Phone number',
    placeholder: 'XXX XXX XXXX',
    showClearIcon: true,
    autoFocus: true,
  },
  stepKey: 'phoneQuestion',
  cancelAction,
};

export const TEXT_QUESTION_PARAMS: Params = {
  title: 'What would you like to be called?',
  questionType: 'text',
  textInputProps: { label: 'Name', placeholder: 'Your name' },
  stepKey: 'textQuestion',
  cancelAction,
};

/**
 * Base of the samples below, which inherit its `stepKey` and, except for the time sample, its
 * title.
 */
export const DATE_QUESTION_PARAMS: Params = {
  title: 'When was your last scan?',
  questionType: 'date',
  dateInputProps: { mode: 'date', label: 'Date', initialPlaceholderText: 'mm/dd/yyyy' },
  stepKey: 'dateQuestion',
  cancelAction,
};

/**
 * "xxx" cannot be read as a date, which shows how the page copes with a bad stored answer. The
 * inner spread is needed because spreading the outer object alone would replace `dateInputProps`
 * whole and lose mode, label and placeholder.
 */
export const DATE_QUESTION_PARAMS_INVALID_DATE: Params = {
  ...DATE_QUESTION_PARAMS,
  dateInputProps: { ...DATE_QUESTION_PARAMS.dateInputProps, currentAnswer: 'xxx' },
};

export const DATE_QUESTION_PARAMS_WITH_MAX_DATE: Params = {
  ...DATE_QUESTION_PARAMS,
  dateInputProps: { ...DATE_QUESTION_PARAMS.dateInputProps, disableMaximumDate: false },
};

/**
 * Replaces `dateInputProps` without spreading the base, so label and placeholder are absent. The
 * answer carries no offset, in keeping with `excludeTimezone`.
 */
export const DATE_QUESTION_PARAMS_NO_TZ: Params = {
  ...DATE_QUESTION_PARAMS,
  dateInputProps: {
    mode: 'date',
    excludeTimezone: true,
    currentAnswer: '1990-01-01T00:00:00',
    yyyymmDateToAmplitude: true,
  },
  includeAnswerInEventData: true,
};

/**
 * The answer is a `Date` object here, not a string. A date and time without an offset is read as
 * local time, so this is midnight on the device wherever it is.
 */
export const DATE_TIME_QUESTION_PARAMS: Params = {
  ...DATE_QUESTION_PARAMS,
  dateInputProps: { mode: 'datetime', excludeTimezone: true, currentAnswer: new Date('1990-01-01T00:00:00') },
};

export const TIME_QUESTION_PARAMS: Params = {
  ...DATE_QUESTION_PARAMS,
  title: 'When do you wind down for the night?',
  dateInputProps: { mode: 'time', excludeTimezone: true, currentAnswer: '14:30:00' },
};
