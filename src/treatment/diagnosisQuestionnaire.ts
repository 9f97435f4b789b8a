import type { AppActionsPayload, DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';

/** The server's way to the questions about the user's diagnosis; nothing for those who have none to answer. */
export function diagnosisQuestionnaireAction(
  namedActions: AppActionsPayload['namedActions'],
): DataDrivenSingleAction<'navigate'> | undefined {
  const action = namedActions?.sidebarDiagnosis;
  return action?.payload?.params?.questionnaireName ? action : undefined;
}
