export const INTERESTED_IN_FEATURE_KEYS = ['resources', 'trackers', 'treatment', 'news', 'community', 'trials'] as const;

/** What a person can say to be interested in. */
export type InterestedInFeatureKey = (typeof INTERESTED_IN_FEATURE_KEYS)[number];

/** The answers that are offered when the server sends none. */
export const INTERESTED_IN_FEATURE_LABELS: Record<InterestedInFeatureKey, string> = {
  resources: 'Learning more about cancer',
  trackers: 'Tracking symptoms and medications',
  treatment: 'Understanding treatment options',
  news: 'Accessing relevant news and resources',
  community: 'Connecting with other cancer patients',
  trials: 'Looking for clinical trials',
};

export function isInterestedInFeatureKey(value: unknown): value is InterestedInFeatureKey {
  return INTERESTED_IN_FEATURE_KEYS.some((key) => key === value);
}

export function isInterestedInFeatureKeyArray(value: unknown): value is InterestedInFeatureKey[] {
  return Array.isArray(value) && value.every(isInterestedInFeatureKey);
}
