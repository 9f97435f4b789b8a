import type { DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';

interface Circumstances {
  hasStartedQuestionnaire: boolean;
  deviceCountry: string;
}

/** Opens the questions that tell whether genetic testing makes sense for somebody. */
export function makeGeneticTestingAction({ hasStartedQuestionnaire, deviceCountry }: Circumstances): DataDrivenSingleAction[] {
  return [
    {
      type: 'analyticsEvent',
      requiresVersionGt: '0.0.0',
      payload: {
        eventName: hasStartedQuestionnaire ? 'user-geneticQuestionnaireResumed' : 'user-geneticQuestionnaireStarted',
        eventData: { deviceCountry, source: 'tab-genetic-testing' },
      },
    },
    {
      type: 'navigate',
      requiresVersionGt: '0.0.0',
      payload: { routeName: 'QuestionnaireLoader', params: { questionnaireName: 'genetic2' } },
    },
  ];
}
