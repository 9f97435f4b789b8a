import { NavigationListCompactCard } from '#/content/cards/NavigationListCompactCard';

function WhatIsGeneticTestingCard() {
  return (
    <NavigationListCompactCard
      isFirst
      icon="dna"
      title="What is genetic testing?"
      action={{
        type: 'navigate',
        payload: {
          routeName: 'StaticContent',
          params: { target: 'genetic-testing', analyticsPageName: 'Content-GeneticTesting' },
        },
      }}
      testID="WhatIsGeneticTestingCard"
    />
  );
}

export const WHAT_IS_GENETIC_TESTING_CARD = <WhatIsGeneticTestingCard />;
