import { BubbleBox } from './BubbleBox';
import { useLongTermAndLateEffects } from './carePlan';
import { CarePlanPage } from './CarePlanPage';

const EXPLANATION =
  'Many effects of a treatment, such as nausea and vomiting, go away quickly once it has ended. Long-term effects begin during the treatment and stay after it. Less often, effects begin long after the treatment has ended: these are late effects. Your providers look for them at your visits, and treat them as needed.';

/** What the treatment has left behind, and what may still come of it. */
export function LongTermAndLateEffects() {
  return (
    <CarePlanPage
      testID="LongTermAndLateEffects"
      retryTestID="RetryLongTermAndLateEffects"
      query={useLongTermAndLateEffects()}
      title="Long-term & Late Effects"
      subtitle="Existing and potential effects due to your past diagnosis and treatment"
      explanation={EXPLANATION}
    >
      {({ existingTreatmentComplications: existing, potentialLateEffects: potential }) => (
        <>
          {existing ? <BubbleBox data={existing} /> : null}
          {potential ? <BubbleBox data={potential} /> : null}
        </>
      )}
    </CarePlanPage>
  );
}
