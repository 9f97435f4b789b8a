import { useAppActions } from '#/navigation/appActions';

/** How far the person is with the questionnaire about their diagnosis, and the server's button that opens it. */
export function useDiagnosticQuestionnaire() {
  const { namedActions, statusFlags } = useAppActions() ?? {};
  const { finishedDiagnosticFlow, questionnaireButtonProperties } =
    namedActions?.personalizationCenterDiagnosticQuestionnaire ?? {};
  return {
    finishedDiagnosticFlow: finishedDiagnosticFlow ?? statusFlags?.finishedDiagnosticQuestionnaire ?? false,
    questionnaireButtonProperties,
    hasQuestionnaireButtonProperties: Boolean(questionnaireButtonProperties),
  };
}
