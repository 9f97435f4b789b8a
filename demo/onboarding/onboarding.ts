import type { Api } from '../api';
import { careTeamOf } from '../careTeam/careTeam';
import { listOf, oneOf, read } from '../input';
import { afterOnboarding, featureKeys, onboardingContent } from './onboardingData';

export function onboardingRoutes(api: Api): void {
  api.get('/onboarding/content', ({ account, profile, origin }) =>
    onboardingContent(profile, careTeamOf(account).length > 0, origin),
  );

  api.post('/onboarding/interested-in-features', ({ account, body }) => {
    account.interests = read(body, { featureKeys: listOf(oneOf(...featureKeys)) }).featureKeys;
    return afterOnboarding(account.interests);
  });
}
