import { View } from 'react-native';

import { BasicSmallCard } from '#/content/cards/BasicSmallCard';
import { buildSettings } from '#/platform/buildSettings';
import { locale } from '#/platform/locale';
import { makeGeneticTestingAction } from '#/trials/makeGeneticTestingAction';

import { WHAT_IS_GENETIC_TESTING_CARD } from './whatIsGeneticTestingCard';

const DNA_ICON = `${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/dna_offer_icon.png`;

/** Invites to the questions that tell whether a test makes sense. */
export function GeneticTestingNoResultsUI({ hasStartedQuestionnaire }: { hasStartedQuestionnaire: boolean }) {
  const action = makeGeneticTestingAction({ hasStartedQuestionnaire, deviceCountry: locale.country });
  return (
    <View>
      {WHAT_IS_GENETIC_TESTING_CARD}
      <BasicSmallCard
        isLast
        title="Do you need genetic testing?"
        body="Genetic testing can impact your treatment plan. Answer a few questions to determine eligibility."
        heroImageUrl={DNA_ICON}
        action={action}
        buttons={[{ text: hasStartedQuestionnaire ? 'Complete questionnaire' : 'Check eligibility', action }]}
        testID="do-you-need-genetic-testing"
      />
    </View>
  );
}
