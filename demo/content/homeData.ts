/*
 * Decides what the home page holds and supplies the content of its sections. The page comes in two
 * stages: homeOrder returns a list of elements, many with no more than a type and a key, and
 * homeSections has a function per section that builds the actual cards when asked. Both stages
 * look at the account, so what is shown depends on finished questionnaires, interests, role and
 * cohorts. Image and page addresses are built from the origin of the call, which is why it is
 * passed through nearly everywhere.
 */
import { navigate, openArticle, openWebPage, type AppAction } from '../actions';
import type { SignedInCall } from '../api';
import type { Account, Profile } from '../auth/accounts';
import { communityCards } from '../community/communityCards';
import { dayName } from '../dates';
import { campaignCards } from '../internal/campaigns';
import { hasFinishedQuestionnaire } from '../journeys/questionnaires';
import { knowsDiagnosis } from '../onboarding/onboardingData';
import { planComingSoon } from '../treatment/comingSoonData';
import { diseaseInSentence } from '../treatment/diseasesData';
import { bestTrials } from '../trials/trials';
import { articleCard } from './articleFiles';
import { newsCards } from './newsData';
import { webinars } from './webinarsData';

/** One thing on a page, drawn by the app according to its `type`. */
export interface PageElement {
  type: string;
  key: string;
  /**
   * The open index signature lets card-specific fields through unchecked, so the compiler won't
   * catch a misspelled field or one that the given `type` doesn't use.
   */
  [field: string]: unknown;
}

/**
 * Only `content` is required. The buttons and the justifier in `bookendOptions` travel beside the
 * cards, not as an element among them.
 */
interface Section {
  analyticsInfo?: { featureName: string; componentName: string };
  content: PageElement[];
  bookendOptions?: { buttons: { text: string; action: AppAction }[]; justifier?: string };
  headerOptions?: { subtitle: string };
}

const quotes = [
  { quote: 'One step at a time still gets you there.' },
  { quote: 'Rest is part of getting better.' },
  { quote: 'On slow days, small good things count twice.' },
  { quote: 'You can ask for help before you need it.' },
  { quote: 'You only have to do today.' },
];

export function welcomeQuote(today: Date) {
  // The day of the month picks the quote, so it stays the same all day: on the 7th, 7 % 5 is 2,
  // the third quote. The remainder keeps the index in range when quotes are added or removed, as
  // long as one is left.
  return quotes[today.getDate() % quotes.length];
}

/** A greeting, what the person can do next, and a little to read; what interests them most comes first. */
export function homeOrder(account: Account): PageElement[] {
  // This array is made anew per call, so the in-place sort further down can't leak one person's
  // order into another's.
  const reading = ['highlights', 'resources', 'webinars', 'news'];
  // Turns membership into 1 or 0 so that two sections can be subtracted when sorting. With
  // interests in 'news' and 'webinars' the order becomes webinars, news, highlights, resources:
  // the wanted ones move up, and the stable sort keeps the order of the array within both groups.
  const isWanted = (section: string) => Number(account.interests.includes(section));
  return [
    {
      type: 'cluster',
      key: 'greeting',
      elements: [
        { type: 'welcome', key: 'welcome' },
        { type: 'moodToQuoteWrapper', key: 'quote' },
      ],
    },
    { type: 'featured', key: 'featured' },
    {
      type: 'journeyTracker',
      key: 'journey',
      surfaceWrapper: true,
      journeyTrackerByType: {
        type: 'journeyTrackerForNonProfile',
        props: { routeName: 'Home', collapsable: true, collapsed: true },
      },
    },
    { type: 'journeys', key: 'steps' },
    { type: 'trackersAndReminders', key: 'trackers' },
    ...(hasPlan(account) ? [{ type: 'treatmentOptions', key: 'treatments' }] : []),
    ...reading.sort((one, other) => isWanted(other) - isWanted(one)).map((type) => ({ type, key: type })),
    ...(account.interests.includes('trials') || hasPlan(account) ? [{ type: 'MatchingTrials', key: 'trials' }] : []),
    { type: 'askZorvane', key: 'ask' },
    ...(account.profile?.cohorts.includes('showInternalTools') ? [samplesLink] : []),
  ];
}

/** Treatments are chosen by what people have told about their diagnosis. */
function hasPlan(account: Account): boolean {
  // Both conditions must hold: an answered questionnaire alone isn't enough while the plan for
  // that disease is still to come. homeOrder uses this for the treatment options, and also to show
  // trials to people who didn't list them as an interest.
  return hasFinishedQuestionnaire(account, 'diagnosis') && !planComingSoon(account.profile?.disease);
}

/** For those who want to see how a long list behaves. */
export function fillingCards(count: number, origin: string): PageElement[] {
  // Built once and reused for the whole list, since the cards are the same for every round.
  const cards = newsCards(origin);
  // The cap keeps a huge count from producing an enormous answer: 20000 gives 5000 cards. Zero
  // gives an empty list. The news cards repeat in a cycle, and every fifth element, starting with
  // index 0, is a 'basicCard'. The spread comes after `type` and `key` but doesn't replace them,
  // because newsCards sets neither. The picture is repeated as `imageUrl`, the field that basic
  // cards use here, while small cards use `heroImageUrl`.
  return Array.from({ length: Math.min(count, 5000) }, (_, index) => ({
    type: index % 5 ? 'smallCard' : 'basicCard',
    key: `filling${index}`,
    ...cards[index % cards.length],
    imageUrl: cards[index % cards.length]?.heroImageUrl,
  }));
}

/**
 * homeOrder adds this only for profiles in the 'showInternalTools' cohort. It can be declared
 * below that function because it is read when the function runs, after the module has loaded.
 */
const samplesLink: PageElement = {
  type: 'cluster',
  key: 'samples',
  elements: [
    {
      type: 'navigationListCompactCard',
      key: 'samples',
      icon: 'view-dashboard-outline',
      title: 'Samples of every card',
      action: navigate('SavedDetail', { category: 'samples', title: 'Samples' }),
    },
  ],
};

/** The sections that the app asks for one by one, under their names in the address. */
export const homeSections: Record<string, (call: SignedInCall) => Section> = {
  // The questionnaire is offered only to people who know their diagnosis and haven't finished it.
  // Everyone else gets an article in its place, so the section has a card even without campaigns.
  featured: ({ account, profile, origin }) => ({
    analyticsInfo: { featureName: 'Home', componentName: 'Featured' },
    content: [
      knowsDiagnosis(profile) && !hasFinishedQuestionnaire(account, 'diagnosis')
        ? questionnaireCard(origin)
        : articleCard('basicCard', 'a-short-walk', origin),
      ...campaignCards(account),
    ],
  }),

  // The role changes two things: the subtitle, through chosenFor, and the first article. The
  // second article is the same for everyone.
  highlights: ({ account, profile, origin }) => ({
    analyticsInfo: { featureName: 'Home', componentName: 'Highlights' },
    content: [
      { type: 'titleRow', key: 'title', title: 'For you this week', subtitle: chosenFor(profile) },
      articleCard('smallCard', profile.userRole === 'caregiver' ? 'for-caregivers' : 'fatigue', origin),
      articleCard('smallCard', 'questions-for-your-care-team', origin),
      ...communityCards(account, origin),
    ],
  }),

  resources: ({ origin }) => ({
    analyticsInfo: { featureName: 'Home', componentName: 'Resources' },
    content: [
      articleCard('smallCard', 'words-you-will-hear', origin),
      articleCard('smallCard', 'eating-when-nothing-tastes-right', origin),
      articleCard('smallCard', 'talking-with-children', origin),
    ],
    bookendOptions: { buttons: [{ text: 'See all', action: navigate('Discover') }] },
  }),

  // newsCards returns cards without a type or key, so both are added here. The first two articles
  // of the list are used, with the keys 'news0' and 'news1'; reordering that list changes what
  // appears on the home page.
  news: ({ origin }) => ({
    analyticsInfo: { featureName: 'Home', componentName: 'News' },
    content: newsCards(origin)
      .slice(0, 2)
      .map((card, index) => ({ type: 'smallCard', key: `news${index}`, ...card })),
    bookendOptions: { buttons: [{ text: 'More news', action: navigate('News') }] },
  }),

  // The day in the caption is worked out from an offset at each request, so the samples don't go
  // out of date. The slug serves as key and as the last part of the page address, so it has to be
  // unique.
  webinars: ({ origin }) => ({
    analyticsInfo: { featureName: 'Home', componentName: 'Webinars' },
    content: webinars.map(({ slug, title, summary, picture, daysFromNow, hour }) => ({
      type: 'smallCard',
      key: slug,
      title,
      body: summary,
      caption: `${dayName(daysFromNow)} at ${hour}`,
      heroImageUrl: `${origin}/media/${picture}`,
      action: openWebPage(`${origin}/site/webinars/${slug}`, { bookmarkContent: { title, picture } }),
    })),
  }),

  // `writeToUs` is declared further down, which works because it is read when the section is
  // requested. The button and the card share it, so a tap on either does the same.
  askZorvane: ({ origin }) => ({
    analyticsInfo: { featureName: 'Home', componentName: 'AskZorvane' },
    content: [
      {
        type: 'smallCard',
        key: 'ask',
        title: 'Questions about the app?',
        body: 'We’re happy to help. For medical advice, please call your care team.',
        heroImageUrl: `${origin}/media/envelope`,
        changeOpacityOnTap: true,
        buttons: [{ text: 'Email us', action: writeToUs }],
        action: writeToUs,
      },
    ],
  }),

  pinnedContent: () => ({
    content: [
      {
        type: 'compactCard',
        key: 'notes',
        title: 'My notes',
        body: 'Things you want to remember',
        action: navigate('SavedNotes'),
      },
      { type: 'compactCard', key: 'saved', title: 'Bookmarks', action: navigate('Saved') },
    ],
    bookendOptions: { buttons: [{ text: 'Add a note', action: navigate('EditNote', { noteType: 'SAVED' }) }] },
  }),

  trackersAndReminders: ({ origin }) => ({
    content: [
      {
        type: 'smallCard',
        key: 'symptoms',
        title: 'Any symptoms today?',
        body: 'Log them for your care team, and see what may help.',
        heroImageUrl: `${origin}/media/thermometer`,
        action: navigate('SymptomsModal', { from: 'trackers-and-reminders' }),
      },
      {
        type: 'smallCard',
        key: 'journal',
        title: 'How was your day?',
        body: 'Jot down a line or two.',
        heroImageUrl: `${origin}/media/moon`,
        action: navigate('ProfileEditNote', { noteType: 'ACCOUNT', timelineSection: true, isAddingNewNote: true }),
      },
    ],
  }),

  // Takes the whole call instead of its parts because bestTrials needs it.
  matchingTrials: (call) => {
    const trials = bestTrials(call, 3);
    if (trials.length === 0) {
      return {
        content: [articleCard('smallCard', 'clinical-trials-explained', call.origin)],
        bookendOptions: {
          buttons: [{ text: 'Read more', action: openArticle('clinical-trials-explained') }],
          justifier: 'Your care team can tell you which trials might be a good fit.',
        },
      };
    }
    // Keys follow the position, 'trial0' for the first, so they are unique within one answer but
    // don't identify a trial across answers.
    return {
      content: trials.map((item, index) => ({ type: 'clinicalTrialResultsRow', key: `trial${index}`, item })),
      bookendOptions: {
        buttons: [{ text: 'See all trials', action: navigate('ClinicalTrials') }],
        justifier: 'Based on what you told us about your diagnosis.',
      },
    };
  },

  // These cards are the same for everyone; whether they have a place on the page is decided by
  // hasPlan in homeOrder.
  treatmentOptions: () => ({
    content: [
      { type: 'treatmentCard', key: 'surgery', item: { id: 1, display_name: 'Surgery' } },
      { type: 'treatmentCard', key: 'radiation', item: { id: 2, display_name: 'Radiation therapy' } },
      {
        type: 'compactCard',
        key: 'update',
        title: 'Has your diagnosis changed?',
        body: 'Let us know, and we’ll update your timeline.',
        action: navigate('TimelineEditClinicalDetails'),
      },
    ],
    bookendOptions: { buttons: [{ text: 'Second opinions', action: openArticle('second-opinion') }] },
  }),

  wrapups: ({ origin }) => ({
    headerOptions: { subtitle: 'What conference news means for you' },
    content: [articleCard('smallCard', 'reading-health-news', origin)],
  }),
};

/**
 * Any role other than 'caregiver', including a missing one, gets the wording for people living
 * with the disease.
 */
function chosenFor({ userRole, disease }: Profile): string {
  const cancer = diseaseInSentence(disease);
  return userRole === 'caregiver'
    ? `Picked for people caring for someone with ${cancer}`
    : `Picked for people living with ${cancer}`;
}

function questionnaireCard(origin: string): PageElement {
  // One action for the button and the card. The name 'diagnosis' must stay the same as in the
  // hasFinishedQuestionnaire checks, or finishing the questionnaire wouldn't remove this card.
  const begin = navigate('QuestionnaireLoader', { questionnaireName: 'diagnosis' });
  return {
    type: 'basicCard',
    key: 'diagnosis',
    title: 'Tell us about your diagnosis',
    body: 'Twelve short questions help us show you what fits. You can stop at any time.',
    imageUrl: `${origin}/media/notebook`,
    buttons: [{ text: 'Get started', action: begin }],
    action: begin,
  };
}

const writeToUs: AppAction = {
  type: 'email',
  payload: { emailOptions: { toEmail: 'hello@example.com', subject: 'A question about the app', body: '' } },
};

