/*
 * Serves the onboarding content and takes the chosen interests, answering with where to go next.
 */
import type { Api } from '../api';
import { listOf, oneOf, read } from '../input';
import { afterOnboarding, featureKeys, onboardingContent } from './onboardingData';

export function onboardingRoutes(api: Api): void {
  api.get('/onboarding/content', ({ account, profile, origin }) => onboardingContent(account, profile, origin));

  api.post('/onboarding/interested-in-features', ({ account, body }) => {
    // The keys are checked against featureKeys first; a new choice replaces the earlier one.
    account.interests = read(body, { featureKeys: listOf(oneOf(...featureKeys)) }).featureKeys;
    return afterOnboarding(account.interests);
  });
}
