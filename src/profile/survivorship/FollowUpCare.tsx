import { BubbleBox } from './BubbleBox';
import { useFollowUpCare } from './carePlan';
import { CarePlanPage } from './CarePlanPage';

const EXPLANATION =
  'Survivorship care includes routine tests that look for a return of the cancer. This is called surveillance. People who have had cancer also have a higher risk of a new (second) cancer. Ask your health care provider about your chance of getting one.';

/** The check-ups that lie ahead. */
export function FollowUpCare() {
  return (
    <CarePlanPage
      testID="FollowUpCare"
      retryTestID="RetryLoadingFollowupCare"
      query={useFollowUpCare()}
      title="Follow Up Care"
      subtitle="Screening to monitor long-term and late effects"
      explanation={EXPLANATION}
    >
      {({ clinicalFollowUps }) => (clinicalFollowUps ? <BubbleBox data={clinicalFollowUps} /> : null)}
    </CarePlanPage>
  );
}
