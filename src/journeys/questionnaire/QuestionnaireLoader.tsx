import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { SECOND_MILLIS } from '#/app/time';
import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppRoute } from '#/navigation/useAppRoute';
import { TimelineUpdateCancelButton } from '#/treatment/timeline/timelineUpdate';

import { flowOf, type QuestionnaireRouteParams } from './questionnaireFlow';
import { useQuestionnaireStateQuery } from './questionnaireState';
import { useFirstStep } from './useFirstStep';
import { useTimeout } from './useTimeout';

/** Rarely does a state take so long; people may have changed their mind then. */
const PATIENCE = 5 * SECOND_MILLIS;

/** The way into every questionnaire: asks how far it is, and makes way for the screen that fits. */
export function QuestionnaireLoader() {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const { questionnaireName, part } = flowOf(params);
  const { data: state, isPending, isError, errorUpdateCount, refetch } = useQuestionnaireStateQuery(flowOf(params));
  const takeFirstStep = useFirstStep();
  const isFocused = useIsFocused();
  const [isSlow, setIsSlow] = useState(false);
  useTimeout(() => setIsSlow(true), PATIENCE);

  const decide = useEffectEvent(() => {
    if (state) takeFirstStep(state);
    else trackError('Loaded questionnaire without a questionnaire state', { part, questionnaireName });
  });
  useEffect(() => {
    if (isFocused && !isPending) decide();
  }, [isFocused, isPending, state]);

  return (
    <StandardPage
      testID="QuestionnaireLoader"
      disableScroll
      isModalPresentation={params.isModalPresentation}
      standardBackBehavior={errorUpdateCount > 0 || isSlow}
      navBarChildren={params.isTimelineUpdate && <TimelineUpdateCancelButton onPress={() => logCancel(isError)} />}
    >
      {isError ? <DefaultError retry={() => void refetch()} /> : <DefaultLoading />}
    </StandardPage>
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
