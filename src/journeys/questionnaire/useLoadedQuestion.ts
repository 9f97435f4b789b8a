import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { trackError } from '#/analytics/errors';
import type { RootNavigation } from '#/navigation/routeTypes';
import { useAppRoute } from '#/navigation/useAppRoute';

import { logQuestionEvent } from './questionnaireEvents';
import { pageFlowOf, type QuestionnaireRouteParams } from './questionnaireFlow';
import { questionnaireService } from './questionnaireService';
import { confirmLoadedQuestion, readQuestion, type QuestionnaireQuestion } from './questionnaireState';

/**
 * The question of the calling page: the one that it was opened with, the one that it was told the key of, or else the
 * one that comes next.
 */
export function useLoadedQuestion() {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const navigation = useNavigation<RootNavigation>();
  const [question, setQuestion] = useState(() => readQuestion(params.question));
  const [hasFailed, setHasFailed] = useState(false);

  function load() {
    fetchQuestion(params).then(show, fail);
  }

  function show(loaded: QuestionnaireQuestion | null) {
    if (loaded) setQuestion(loaded);
    else navigation.replace('QuestionnaireLoader', pageFlowOf(params));
  }

  function fail(error: unknown) {
    const { questionKey } = params;
    setHasFailed(true);
    if (questionKey) logQuestionEvent({ ...pageFlowOf(params), actionName: 'Error', questionKey });
    trackError(error);
  }

  const loadAtFirst = useEffectEvent(() => {
    if (!question) load();
  });
  useEffect(() => loadAtFirst(), []);

  function retry() {
    setHasFailed(false);
    load();
  }

  return { question, hasFailed, retry };
}

/** Gives null when no question comes next: where else to go is known to the loader. */
async function fetchQuestion(params: Partial<QuestionnaireRouteParams>): Promise<QuestionnaireQuestion | null> {
  const { questionnaireName, part } = pageFlowOf(params);
  if (params.questionKey) {
    return confirmLoadedQuestion(await questionnaireService.getQuestion(questionnaireName, params.questionKey, part));
  }
  const { action } = await questionnaireService.getState(questionnaireName, { part });
  return action.type === 'question' ? confirmLoadedQuestion(action.payload) : null;
}
