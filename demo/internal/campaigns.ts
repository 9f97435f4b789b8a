/*
 * Decides which campaign cards an account sees, and remembers how they were answered. A tapped
 * button reports an event, `noteCampaignAnswer` stores it, and the next `campaignCards` asks
 * `isDue` about every card again. All of this rests on one list of answers per account, with at
 * most one answer for a campaign and card. The routes delete answers or make them older, so that
 * staff needn't wait for weeks.
 */
import { openArticle, type AppAction } from '../actions';
import type { Api } from '../api';
import { perAccount, type Account } from '../auth/accounts';
import type { PageElement } from '../content/homeData';
import { read, text } from '../input';
import { notFound } from '../refusal';

type CardName = 'statusCard' | 'learnMoreCard' | 'oneButtonComplexCard' | 'pre-campaign' | 'post-campaign';

interface Campaign {
  title: string;
  cards: CardName[];
  landingPage: string;
  /**
   * Weeks until a status card answered 'No' returns. Left out, it stays away.
   */
  cycleWeeks?: number;
  /**
   * Weeks between the answer to the first survey and the second survey. Left out, the second is
   * not shown.
   */
  surveyWeeks?: number;
}

interface Answer {
  campaignName: string;
  /**
   * Plain text from the app, not checked against `CardName`.
   */
  card: string;
  answer: string;
  answeredAt: number;
}

const dayMilliseconds = 86_400_000;
/**
 * The buttons send this name and `noteCampaignAnswer` looks for it, so both use the constant.
 */
const reportName = 'answeredCampaignCard';

const campaigns: Record<string, Campaign> = {
  her2LowCampaign: {
    title: 'Have you heard of HER2-low?',
    cards: ['statusCard', 'pre-campaign', 'post-campaign'],
    landingPage: 'her2Low-campaign-landing-page',
    cycleWeeks: 6,
    surveyWeeks: 8,
  },
  biomarkerTestingCampaign: {
    title: 'Has your tumor been tested?',
    cards: ['statusCard'],
    landingPage: 'biomarker-testing-campaign-tested',
    cycleWeeks: 8,
  },
  boneHealthCampaign: learnMore('Strong bones', 'bone-health-campaign-landing-page'),
  boneHealthVideoCampaign: learnMore('Strong bones: the video', 'bone-health-video-campaign-landing-page'),
  heartHealthCampaign: learnMore('Heart health during treatment', 'heart-health-campaign-landing-page'),
  caregiverSupportCampaign: learnMore('Support for caregivers', 'caregiver-support-campaign-landing-page'),
  carePlanCampaign: { title: 'What happens after treatment?', cards: ['oneButtonComplexCard'], landingPage: 'for-caregivers' },
  zudaravPanTumorHer2Campaign: {
    title: 'Would you like to know your HER2 status?',
    cards: ['statusCard'],
    landingPage: 'her2Low-campaign-landing-page',
  },
};

/**
 * For campaigns with a single card that is done after one answer. `campaigns` can call it further
 * up because function declarations are hoisted.
 */
function learnMore(title: string, landingPage: string): Campaign {
  return { title, cards: ['learnMoreCard'], landingPage };
}

/** Only staff take part. They have seen all but one. */
const answersOf = perAccount<Answer[]>(() =>
  Object.entries(campaigns).flatMap(([campaignName, { cards }]) =>
    cards
      .filter((card) => campaignName !== 'heartHealthCampaign' && card !== 'post-campaign')
      .map((card) => ({ campaignName, card, answer: 'No', answeredAt: Date.now() - 10 * dayMilliseconds })),
  ),
);

/** Called with all that the app reports. */
export function noteCampaignAnswer(account: Account, eventName: string, eventData: Record<string, unknown>): void {
  // Must come before `read`, which would refuse other events for lacking these fields.
  if (eventName !== reportName) return;
  const answer = read(eventData, { campaignName: text, card: text, answer: text });
  // The new answer replaces the old one, which `find` would otherwise still come upon first.
  forget(account, answer.campaignName, answer.card);
  answersOf(account).push({ ...answer, answeredAt: Date.now() });
}

export function campaignCards(account: Account): PageElement[] {
  // Without a profile there are no cards either.
  if (!account.profile?.cohorts.includes('showInternalTools')) return [];
  return Object.entries(campaigns).flatMap(([name, campaign]) =>
    campaign.cards.filter((card) => isDue(account, name, card)).map((card) => campaignCard(name, campaign, card)),
  );
}

/** For staff who want to see a campaign again, or what it does after weeks. */
export function campaignRoutes(api: Api): void {
  // Without a `card`, the whole campaign is forgotten.
  const reset = (path: string, card?: CardName) =>
    api.delete(`/campaigns/${path}`, ({ account, params }) => forget(account, known(params.name), card));
  reset('resetCampaign/:name');
  reset('resetStatusCard/:name', 'statusCard');
  reset('resetLearnMoreCard/:name', 'learnMoreCard');
  reset('resetOneButtonComplexCard/:name', 'oneButtonComplexCard');
  reset('resetSurveyCard/:name/pre-campaign', 'pre-campaign');
  reset('resetSurveyCard/:name/post-campaign', 'post-campaign');

  const moveBack = (path: string, card: CardName) =>
    api.post(`/campaigns/${path}/:name/:weeks`, ({ account, params }) => {
      const answer = find(account, known(params.name), card);
      // The extra day takes the answer past the limit, as `isOlder` wants more than the full
      // weeks: 6 weeks give 43 days against 42.
      const updated = Date.now() - (7 * Number(params.weeks) + 1) * dayMilliseconds;
      // A status card answered 'Yes' is left alone, since it doesn't come back with time. In that
      // case, or with no answer at all, `previousDate` stays undefined and nothing is moved.
      const previous = answer && (card !== 'statusCard' || answer.answer === 'No') ? answer.answeredAt : undefined;
      // `find` returns the stored answer itself, so this changes what `isDue` sees next.
      if (answer && previous) answer.answeredAt = updated;
      return { previousDate: previous && new Date(previous).toISOString(), updatedDate: new Date(updated).toISOString() };
    });
  moveBack('triggerCycleForStatusCard', 'statusCard');
  moveBack('triggerPostCampaignSurvey', 'pre-campaign');
}

function known(name = ''): string {
  // `hasOwn` keeps out names that every object inherits, such as 'constructor'.
  if (!Object.hasOwn(campaigns, name)) throw notFound('campaign');
  return name;
}

const find = (account: Account, campaignName: string, card: CardName) =>
  answersOf(account).find((answer) => answer.campaignName === campaignName && answer.card === card);

function forget(account: Account, campaignName: string, card?: string): void {
  const answers = answersOf(account);
  // Without a card, the answer's own card is compared with itself, so every card of the campaign
  // matches.
  const isMeant = (answer: Answer) => answer.campaignName === campaignName && (card ?? answer.card) === answer.card;
  // Refills the same array, because that is the one the account holds on to.
  answers.splice(0, answers.length, ...answers.filter((answer) => !isMeant(answer)));
}

function isDue(account: Account, name: string, card: CardName): boolean {
  // With Infinity the limit lies at -Infinity, and no answer is older than that.
  const { cycleWeeks = Infinity, surveyWeeks = Infinity } = campaigns[name] ?? {};
  const isOlder = (answer: Answer | undefined, weeks: number) =>
    answer !== undefined && answer.answeredAt < Date.now() - weeks * 7 * dayMilliseconds;
  const answer = find(account, name, card);
  // The second survey needs an old enough answer to the first: with 8 weeks, one from 57 days ago
  // will do and one from 10 days ago won't.
  if (card === 'post-campaign') return !answer && isOlder(find(account, name, 'pre-campaign'), surveyWeeks);
  // Other cards are due until answered. After that, a status card alone can return, and just after
  // a 'No'.
  return !answer || (card === 'statusCard' && answer.answer === 'No' && isOlder(answer, cycleWeeks));
}

/**
 * The titles are also the answers that get stored. `isDue` and `campaignCard` compare with 'No',
 * so that word can't be changed here alone.
 */
const buttonsOf: Record<CardName, string[]> = {
  statusCard: ['Yes', 'No'],
  learnMoreCard: ['Learn more'],
  oneButtonComplexCard: ['Take a look'],
  'pre-campaign': ['A lot', 'Not much'],
  'post-campaign': ['More than before', 'About the same'],
};

/**
 * Having a title here is what makes a card a survey. The campaign's own title then moves to the
 * description.
 */
const surveyTitles: Partial<Record<CardName, string>> = {
  'pre-campaign': 'What do you know about this?',
  'post-campaign': 'What do you know about it today?',
};

function campaignCard(campaignName: string, { title, landingPage }: Campaign, card: CardName): PageElement {
  const isSurvey = card in surveyTitles;
  // The answer is reported ahead of the refetch, so that the fresh cards can take it into account.
  // Surveys and a 'No' open no page.
  const act = (answer: string): AppAction[] => [
    { type: 'actionableEvent', payload: { eventName: reportName, eventData: { campaignName, card, answer }, skipQueue: true } },
    { type: 'refetchQueries', payload: { queryKeys: ['featuredComponent'] } },
    ...(isSurvey || answer === 'No' ? [] : [openArticle(landingPage)]),
  ];
  const analytics = { featureName: 'Campaign', componentName: 'FeaturedCard', eventData: { campaign_name: campaignName } };
  return {
    type: 'stepCard',
    key: `${campaignName}-${card}`,
    stepCardUI: {
      stepName: `${campaignName}-${card}`,
      uiType: 'complex',
      status: 'unstarted',
      isDisabled: false,
      analytics,
      content: {
        title: surveyTitles[card] ?? title,
        description: isSurvey ? title : '',
        justifier: 'Sponsored',
        buttons: buttonsOf[card].map((answer, index) => ({
          buttonType: 'primary',
          variant: index === 0 ? 'contained' : 'outlined',
          title: answer,
          action: act(answer),
        })),
      },
    },
  };
}
