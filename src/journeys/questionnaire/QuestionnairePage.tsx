import { useState } from 'react';

import { logAnalyticsEvent } from '#/analytics/events';
import { CancelButton } from '#/design/buttons/CancelButton';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppRoute } from '#/navigation/useAppRoute';
import { TimelineUpdateCancelButton } from '#/treatment/timeline/timelineUpdate';

import { storedAnswer, validateAnswer, type GivenAnswer } from './givenAnswer';
import { isEdit, type QuestionnaireRouteParams } from './questionnaireFlow';
import type { QuestionnaireQuestion } from './questionnaireState';
import { QuestionFooter } from './questions/QuestionFooter';
import { QuestionnairePageContent } from './questions/QuestionnairePageContent';
import { useAnswerQuestion } from './useAnswerQuestion';
import { useLoadedQuestion } from './useLoadedQuestion';
import { WaitingPage } from './WaitingPage';

/** One question of a questionnaire. */
export function QuestionnairePage() {
  const { question, ...loading } = useLoadedQuestion();
  if (question) return <OpenQuestion question={question} />;
  return <WaitingPage testID="QuestionnairePage" loadingTestID="QuestionLoadingView" {...loading} />;
}

/** Keeps the answer for as long as the page is open. */
function OpenQuestion({ question }: { question: QuestionnaireQuestion }) {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const { isFirstQuestion = true, currentQuestionNumber = 1, isTimelineUpdate, isOnboarding } = params;
  const [given, setGiven] = useState(() => storedAnswer(question));
  const { pendingQuery, error, setError, answerQuestion, ...page } = useAnswerQuestion(question);
  const changeAnswer = (changes: Partial<GivenAnswer>) => setGiven((current) => ({ ...current, ...changes }));
  // Nobody has to wait until an answer is stored.
  const canLeaveMeanwhile = pendingQuery && !params.hideCancelButton;

  return (
    <StandardPage
      testID="QuestionnairePage"
      enableHeaderPadding
      disableTopPadding
      isModalPresentation={params.isModalPresentation}
      onBack={isTimelineUpdate || !isFirstQuestion || isEdit(params) || canLeaveMeanwhile ? page.goBack : undefined}
      navBarChildren={<CloseButton disabled={pendingQuery} {...page} />}
      footerComponent={
        <QuestionFooter
          pendingQuery={pendingQuery}
          validateAnswer={() => validateAnswer(question, given)}
          onNext={() => answerQuestion(given)}
          error={error}
          setError={setError}
        />
      }
    >
      <QuestionnairePageContent
        {...{ question, given, changeAnswer, answerQuestion, pendingQuery, currentQuestionNumber, isOnboarding }}
      />
    </StandardPage>
  );
}

interface CloseButtonProps {
  disabled: boolean;
  cancel: () => void;
  discard: () => Promise<void>;
  confirmThen: (leave: () => void) => void;
}

function CloseButton({ disabled, cancel, discard, confirmThen }: CloseButtonProps) {
  const { hideCancelButton, isTimelineUpdate } = useAppRoute<QuestionnaireRouteParams>().params;

  function leaveTimelineUpdate() {
    logAnalyticsEvent('Click', {
      feature_name: 'Questionnaire',
      component_name: 'Question',
      button_name: 'Cancel',
      timeline_update: true,
    });
    void discard();
  }

  if (hideCancelButton) return null;
  if (isTimelineUpdate) return <TimelineUpdateCancelButton confirmThen={confirmThen} onPress={leaveTimelineUpdate} />;
  return <CancelButton testID="QuestionCancelButton" disabled={disabled} onPress={cancel} />;
}
