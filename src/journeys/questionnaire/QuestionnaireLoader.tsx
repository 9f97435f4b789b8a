import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAppRoute } from '#/navigation/useAppRoute';
import { TimelineUpdateCancelButton } from '#/treatment/timeline/timelineUpdate';

import { flowOf, type QuestionnaireRouteParams } from './questionnaireFlow';
import { useQuestionnaireStateQuery } from './questionnaireState';
import { useFirstStep } from './useFirstStep';
import { WaitingPage } from './WaitingPage';

/** The way into every questionnaire: asks how far it is, and makes way for the screen that fits. */
export function QuestionnaireLoader() {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const { questionnaireName, part } = flowOf(params);
  const { data: state, isPending, isError, refetch } = useQuestionnaireStateQuery(flowOf(params));
  const takeFirstStep = useFirstStep();
  const isFocused = useIsFocused();

  const decide = useEffectEvent(() => {
    if (state) takeFirstStep(state);
    else trackError('Loaded questionnaire without a questionnaire state', { part, questionnaireName });
  });
  useEffect(() => {
    if (isFocused && !isPending) decide();
  }, [isFocused, isPending, state]);

  return (
    <WaitingPage
      testID="QuestionnaireLoader"
      hasFailed={isError}
      retry={refetch}
      navBarChildren={params.isTimelineUpdate && <TimelineUpdateCancelButton onPress={() => logCancel(isError)} />}
    />
  );
}

function logCancel(isError: boolean) {
  logAnalyticsEvent('Click', {
    feature_name: 'Questionnaire',
    component_name: '',
    button_name: 'Cancel',
    timeline_update: true,
    ...(isError && { error: true }),
  });
}
