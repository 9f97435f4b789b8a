import { ComingSoon } from '#/content/cta/ComingSoon';
import { StandardPage } from '#/design/page/StandardPage';

import picture from '../../img/treatment-plan-coming-soon.png';
import type { ComingSoonContent } from './comingSoonContent';

/** Holds the place of a plan for a cancer that isn't supported yet. */
export function PlanComingSoon({ title, body, primaryButton, secondaryButton }: ComingSoonContent) {
  return (
    <StandardPage testID="PlanComingSoonScreen" shouldHandleJourneyTrackerAnimation>
      <ComingSoon
        title={title}
        body={body}
        primaryButton={primaryButton}
        secondaryButton={secondaryButton}
        backgroundImage={picture}
        clickAnalyticsName="YourTreatmentPath-Button-Click"
      />
    </StandardPage>
  );
}
