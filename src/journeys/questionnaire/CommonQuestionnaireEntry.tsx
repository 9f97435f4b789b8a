import { StyleSheet, View } from 'react-native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { BodySmall, LegacyLargeTitle } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';

import { OptionalCancelButton } from './OptionalCancelButton';
import { questionnaireNameData } from './questionnaireEvents';
import { flowOf, type QuestionnaireRouteParams } from './questionnaireFlow';
import { useQuestionnaireSummaryQuery } from './questionnaireState';
import { SummaryItem } from './SummaryItem';
import { useSummaryActions } from './useSummaryActions';
import { WaitingPage } from './WaitingPage';

interface Props {
  /** The answers are about to be submitted; otherwise they have been. */
  isReviewSubmit: boolean;
  testID: string;
}

const INTRODUCTIONS = {
  submit: 'If necessary, make any final edits to your answers before submitting.',
  review:
    'If necessary, make any edits to your previous answers.\n\nYou may also restart the questionnaire from the beginning.',
};

/** All answers to a questionnaire, each with a way to change it. */
export function CommonQuestionnaireEntry({ isReviewSubmit, testID }: Props) {
  const flow = flowOf(useAppRoute<QuestionnaireRouteParams>().params);
  const { questionnaireName, isSurvey, isLongitudinalJourney } = flow;
  const { data, isError, isFetchedAfterMount, refetch } = useQuestionnaireSummaryQuery(flow);
  // What the device has kept may be older than the last edit.
  const answers = isFetchedAfterMount && !isError ? data : undefined;
  const { isBusy, cancel, submit, restart, edit } = useSummaryActions(flow, answers);
  useAnalyticsViewEvent(`${isSurvey ? 'Survey' : 'Questionnaire'}-Summary-View`, {
    ...questionnaireNameData(questionnaireName, flow),
    isLongitudinalJourney,
  });

  if (!answers) {
    return (
      <WaitingPage
        testID={testID}
        hasFailed={isError}
        retry={refetch}
        retryButtonTestID="QuestionnaireSummaryRetryButton"
      />
    );
  }
  return (
    // Nobody has to wait until the answers have been submitted.
    <StandardPage
      testID={testID}
      enableHeaderPadding
      standardBackBehavior={!isReviewSubmit || (isBusy && !flow.hideCancelButton)}
    >
      <LegacyLargeTitle role="heading">Review your answers</LegacyLargeTitle>
      <BodySmall>{INTRODUCTIONS[isReviewSubmit ? 'submit' : 'review']}</BodySmall>
      <View style={styles.answers}>
        {answers.summary.map((item, index) => (
          <SummaryItem key={item.questionKey} item={item} index={index} handleItemPress={edit} />
        ))}
      </View>
      <View style={styles.buttons}>
        {isReviewSubmit ? (
          <>
            <OptionalCancelButton
              title="Cancel"
              hide={flow.hideCancelButton}
              disabled={isBusy}
              onPress={() => cancel('The answers that you have not submitted yet will be deleted.')}
              testID="OptionalCancelButton"
            />
            <PrimaryButton disabled={isBusy} loading={isBusy} onPress={submit} testID="SubmitButton">
              Submit
            </PrimaryButton>
          </>
        ) : (
          <>
            <OptionalCancelButton
              title="Reset Answers"
              disabled={isBusy}
              onPress={() => cancel('Your answers to this questionnaire will be deleted.')}
              testID="DebugResetAnswersButton"
            />
            <PrimaryButton disabled={isBusy} loading={isBusy} onPress={restart} testID="RestartButton">
              Restart
            </PrimaryButton>
          </>
        )}
      </View>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  answers: { marginVertical: SPACING.BASE, gap: SPACING.SMALL },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: SPACING.SMALL,
  },
});
