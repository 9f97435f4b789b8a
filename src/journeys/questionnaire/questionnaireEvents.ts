import { logEvent, type EventData } from '#/analytics/events';

interface Options {
  isSurvey?: boolean;
  eventData?: EventData;
}

interface QuestionEvent {
  actionName: string;
  questionnaireName: string;
  isSurvey?: boolean;
  questionKey?: string;
  isLongitudinalJourney?: boolean;
}

export function logQuestionnaireEvent(component: string, action: string, name: string, options: Options = {}): void {
  const feature = options.isSurvey ? 'Survey' : 'Questionnaire';
  logEvent(`${feature}-${component}-${action}`, { ...options.eventData, ...questionnaireNameData(name, options) });
}

/** For screens that follow a questionnaire. */
export function logPostQuestionnaireEvent(
  component: string,
  action: string,
  name: string,
  options: Options = {},
): void {
  const feature = options.isSurvey ? 'PostSurvey' : 'PostQuestionnaire';
  logEvent(`${feature}-${component}-${action}`, { ...options.eventData, ...questionnaireNameData(name, options) });
}

export function logQuestionEvent({ actionName, questionnaireName, questionKey, ...question }: QuestionEvent): void {
  const { isSurvey, isLongitudinalJourney } = question;
  const eventData = { question_name: questionKey, isLongitudinalJourney };
  logQuestionnaireEvent('Question', actionName, questionnaireName, { isSurvey, eventData });
}

export function questionnaireNameData(name: string, { isSurvey }: { isSurvey?: boolean }): EventData {
  return isSurvey ? { survey_name: name } : { questionnaire_name: name };
}
