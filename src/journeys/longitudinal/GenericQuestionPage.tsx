import type { ReactNode } from 'react';

import type { EventData } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';

import { PageCannotOpen } from './PageCannotOpen';
import { DateQuestionPage } from './questionPages/DateQuestionPage';
import { MultipleSelectQuestionPage } from './questionPages/MultipleSelectQuestionPage';
import { PhoneQuestionPage } from './questionPages/PhoneQuestionPage';
import type { QuestionPageProps } from './questionPages/questionPage';
import { SingleSelectQuestionPage } from './questionPages/SingleSelectQuestionPage';
import { TextQuestionPage } from './questionPages/TextQuestionPage';
import type { QuestionSettings, QuestionType } from './questionParams';

type DrawQuestion = (page: QuestionPageProps, settings: Partial<QuestionSettings>) => ReactNode;

/** A question can't be drawn without the settings of its type. */
const QUESTION_PAGES: Record<QuestionType, DrawQuestion> = {
  'single-select': (page, { singleSelectProps: settings }) =>
    settings && <SingleSelectQuestionPage {...page} singleSelectProps={settings} />,
  'multiple-select': (page, { multipleSelectProps: settings }) =>
    settings && <MultipleSelectQuestionPage {...page} multipleSelectProps={settings} />,
  text: (page, { textInputProps: settings }) => settings && <TextQuestionPage {...page} textInputProps={settings} />,
  phone: (page, { phoneInputProps: settings }) => settings && <PhoneQuestionPage {...page} phoneInputProps={settings} />,
  date: (page, { dateInputProps: settings }) => settings && <DateQuestionPage {...page} dateInputProps={settings} />,
};

const isKnown = (questionType: string): questionType is QuestionType => Object.hasOwn(QUESTION_PAGES, questionType);

interface Props extends QuestionPageProps, Partial<QuestionSettings> {
  questionType: string;
  viewEventData: EventData;
}

/** Asks a question of any type on a page of its own. */
export function GenericQuestionPage({ questionType, viewEventData, ...props }: Props) {
  useAnalyticsViewEvent('View', viewEventData);
  const { title, subtitle, progressBarPercentage, required, onSave, onBack, onCancel, ...settings } = props;
  const page = { title, subtitle, progressBarPercentage, required, onSave, onBack, onCancel };
  return (
    (isKnown(questionType) && QUESTION_PAGES[questionType](page, settings)) || (
      <PageCannotOpen
        fault="Could not load GenericQuestionPage, unrecognized questionType"
        details={{ questionType }}
        wayOut="Home"
        testID="GenericQuestionPageErrorState"
      />
    )
  );
}
