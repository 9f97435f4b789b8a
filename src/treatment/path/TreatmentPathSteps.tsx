import { useNavigation } from '@react-navigation/native';

import { runAction } from '#/content/elements/runAction';

import { TreatmentOptionsStep } from './TreatmentOptionsStep';
import type { TreatmentOptionsPage, TreatmentPathStep } from './treatmentPath';
import { TreatmentStep } from './TreatmentStep';
import { TREATMENT_PATH_PAGE, useHasVisitedPage } from './useHasVisitedPage';

/** The path from its first step to its last. Who sees it for the first time finds the first card open. */
export function TreatmentPathSteps({ steps }: { steps: TreatmentPathStep[] }) {
  const { navigate } = useNavigation();
  const isKnown = Boolean(useHasVisitedPage(TREATMENT_PATH_PAGE));
  const firstSingleStep = steps.find(({ type }) => type === 'single');

  function openOptions(treatmentStepDetails: TreatmentOptionsPage[]) {
    const [page] = treatmentStepDetails;
    if (page?.action) runAction(page.action);
    else if (page) navigate('NewTreatmentOptions', { treatmentStepDetails });
  }

  return steps.map((step, index) => {
    const { type, treatmentStepDetails: pages = [], subtitle, ...look } = step;
    const key = `${look.title}-${index}`;
    if (type !== 'single') {
      return <TreatmentOptionsStep key={key} {...look} options={pages} onOptionsPress={(page) => openOptions([page])} />;
    }
    return (
      <TreatmentStep
        key={key}
        {...look}
        subTitle={subtitle}
        colorMiddle={look.colorStart}
        linkLabel={pages[0]?.linkLabel}
        initiallyExpanded={!isKnown && step === firstSingleStep}
        onOptionsPress={() => openOptions(pages)}
      />
    );
  });
}
