import { ActionButton } from '#/content/static/ActionButton';
import { StandardPage } from '#/design/page/StandardPage';
import { useCreatePageVisitEvent } from '#/navigation/actions/actionableEvents';
import { useGenomicIntroAction } from '#/navigation/appActions';

/** Leads to the labs' results by the button that the server has for the person. */
export function GenomicTestingIntro() {
  const button = useGenomicIntroAction();
  useCreatePageVisitEvent('genomic-testing', 'index', []);
  return (
    <StandardPage testID="GenomicTesting" shouldHandleJourneyTrackerAnimation>
      <ActionButton button={button} />
    </StandardPage>
  );
}
