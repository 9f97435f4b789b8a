import type { Api } from './api';
import { oneOf, read } from './input';
import { perAccount } from './auth/accounts';

const communityFlags = [
  'hasClickedCommunityModalCta',
  'hasOnboardedCommunity',
  'hasAcceptedCommunityGuidelines',
  'hasConfirmedCommunityProfile',
  'hasSeenCommunityEnabled',
  'hasSeenPersonalizedTopicTip',
] as const;

/** What the app asks about features whose pages are still to come: nothing is there yet. */
export function upcomingRoutes(api: Api): void {
  const flagsOf = perAccount<Record<string, boolean>>(() => Object.fromEntries(communityFlags.map((flag) => [flag, false])));

  const emptyAnswers: Record<string, unknown> = {
    '/stream-activity-feeds/feeds/followed': {},
    '/users/medicalRecordSummary': { data: null },
    '/modals/medicalRecordsCta': undefined,
    '/modals/wasSecondOpinionOfferStarted': false,
    '/symptom-occurrences': { data: [] },
    '/symptoms/sections': [],
    '/ai-agents/properties': {},
    '/ai-agents/article-content/controls': {},
    '/medications-search/recommended': { results: [] },
    '/user-medications': { data: [] },
    '/user-treatments': { data: [] },
    '/doses': { data: [] },
    '/timeline': { events: [], numEvents: 0 },
    '/timeline/current-diagnosis-event': undefined,
    '/clinical-details/timeline-edit': [],
    '/treatment-path': { data: { treatmentSteps: [], treatments: {}, treatmentDetails: {} } },
  };
  for (const [path, answer] of Object.entries(emptyAnswers)) api.get(path, () => answer);

  api.get('/resource/stream-chat/community-actionable-events', ({ account }) => flagsOf(account));
  api.post('/resource/stream-chat/set-community-actionable-event', ({ account, body }) => {
    flagsOf(account)[read(body, { eventName: oneOf(...communityFlags) }).eventName] = true;
  });
}
