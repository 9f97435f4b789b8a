import { CommonQuestionnaireEntry } from './CommonQuestionnaireEntry';

/** The answers to a finished questionnaire. */
export function QuestionnaireSummaryEntry() {
  return <CommonQuestionnaireEntry isReviewSubmit={false} testID="QuestionnaireSummaryEntry" />;
}
