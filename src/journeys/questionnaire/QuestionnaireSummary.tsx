import { CommonQuestionnaireEntry } from './CommonQuestionnaireEntry';

/** The last look at the answers before they are submitted. */
export function QuestionnaireSummary() {
  return <CommonQuestionnaireEntry isReviewSubmit testID="QuestionnaireSummary" />;
}
