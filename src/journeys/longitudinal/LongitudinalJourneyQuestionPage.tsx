import { logAnalyticsEvent } from '#/analytics/events';
import { convertDateToYYYYMM, convertDateToYYYYMMInUTC } from '#/base/dates';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { GenericQuestionPage } from './GenericQuestionPage';
import { getNextActionInSequence } from './nextAction';
import { PageCannotOpen } from './PageCannotOpen';
import { questionParams, type DateInputProps } from './questionParams';
import { useLongitudinalJourneyProgress, useLongitudinalJourneySaveAnswer } from './useLongitudinalJourney';

/** One question of the journey. Its answer leads on to the next step. */
export function LongitudinalJourneyQuestionPage() {
  const { stepKey, sectionKey, cancelAction, ...params } = questionParams(useAppRoute().params) ?? {};
  const { title, questionType, featureName = 'LongitudinalJourney', componentName = 'Question' } = params;
  const progress = useLongitudinalJourneyProgress(sectionKey ?? 'personalInfo') ?? 0;
  const { mutateAsync: saveAnswer } = useLongitudinalJourneySaveAnswer(stepKey);
  const eventData = { feature_name: featureName, component_name: componentName, step_key: stepKey };

  const logClick = (button_name: string, more = {}) => logAnalyticsEvent('Click', { ...eventData, button_name, ...more });

  async function save(answer: unknown) {
    const toldAnswer = formatAnswerForEventData(answer, questionType, params.dateInputProps);
    logClick('next', params.includeAnswerInEventData ? { answer: toldAnswer } : {});
    const response = await saveAnswer(answer);
    const next = getNextActionInSequence(response?.result?.value, sectionKey);
    return () => (isDataDrivenAction(next) ? executeAction(next) : undefined);
  }

  async function cancel() {
    logClick('cancel');
    await executeAction(cancelAction);
  }

  if (!title || !questionType || !stepKey) {
    return (
      <PageCannotOpen
        fault="Could not load LongitudinalJourneyQuestionPage, missing a property"
        details={{ title, questionType, stepKey }}
        wayOut="Profile"
        testID="LongitudinalJourneyQuestionPageErrorState"
      />
    );
  }
  return (
    <GenericQuestionPage
      // The journey may show the next question on the same page.
      key={stepKey}
      {...params}
      title={title}
      questionType={questionType}
      progressBarPercentage={params.hideProgressBar ? undefined : progress / 100}
      onSave={save}
      onBack={() => logClick('back')}
      onCancel={cancelAction && cancel}
      viewEventData={eventData}
    />
  );
}

/** A date may be told by its month only. */
export function formatAnswerForEventData(
  answer: unknown,
  questionType: string | undefined,
  { yyyymmDateToAmplitude, excludeTimezone }: DateInputProps = {},
): unknown {
  if (questionType !== 'date' || !(answer instanceof Date) || !yyyymmDateToAmplitude) return answer;
  return excludeTimezone ? convertDateToYYYYMMInUTC(answer) : convertDateToYYYYMM(answer);
}
