/*
 * Builds the sample messages and the sponsor's content that the message routes send. Nothing is
 * stored here: each call makes new objects from the account, the current date and the request's
 * origin. Messages start from a fixed list that is cut to the time since the person joined, and
 * the two sponsor functions share one card.
 */
import { navigate, openArticle, openWebPage, type AppAction } from '../actions';
import { hasReported, type Account } from '../auth/accounts';
import { daysFromToday, minutesAgo } from '../dates';

export interface Message {
  id: number;
  status: 'READ' | 'UNREAD';
  /**
   * Compared as text when messages are filtered, which matches the order in time only while every
   * date has the format that toISOString gives.
   */
  createdAt: string;
  Message: { title?: string; message?: string; payload?: { action?: AppAction } };
}

/** What has been sent since the person joined, newest first. The welcome is news for as long as they are new. */
export function sampleMessages({ joinedAt }: Account): Message[] {
  // Someone who joined three days ago finds the welcome unread; someone who joined ten days ago
  // finds it read.
  const welcome: Message = {
    id: 1,
    status: joinedAt.toISOString() > daysFromToday(-7) ? 'UNREAD' : 'READ',
    createdAt: joinedAt.toISOString(),
    Message: { title: 'Welcome to Zorvane', message: 'We’re glad you’re here.' },
  };
  // Only messages newer than the welcome stay, so it belongs at the end. Having joined three days
  // ago leaves 4, 3 and 1, because message 2 is four days old.
  return [...laterMessages().filter(({ createdAt }) => createdAt > welcome.createdAt), welcome];
}

/**
 * Nothing sorts these later, so a new entry has to be placed by its date, newest first, with an id
 * other than the welcome's 1.
 */
function laterMessages(): Message[] {
  return [
    {
      id: 4,
      status: 'UNREAD',
      createdAt: minutesAgo(40),
      Message: {
        title: 'A list for your next appointment',
        message: 'Ten questions that have helped other people. Pick the ones that matter to you.',
        payload: { action: openArticle('questions-for-your-care-team') },
      },
    },
    {
      id: 3,
      status: 'UNREAD',
      createdAt: daysFromToday(-1),
      Message: {
        title: 'New in the news',
        message: 'What a tumor board does, and why it’s worth asking about.',
        payload: { action: navigate('News') },
      },
    },
    {
      id: 2,
      status: 'READ',
      createdAt: daysFromToday(-4),
      Message: {
        title: 'A place for your notes',
        message: 'Write down anything you want to remember.',
        payload: { action: navigate('SavedNotes') },
      },
    },
  ];
}

/** People who come back get one question, once. */
export function homeModal(account: Account, relaunchCount: number) {
  // The key goes out with the sheet and is looked for in the reported dismissal. With another key,
  // people who have already dismissed the sheet would see it again.
  const modalKey = 'reminder-to-save';
  // A count of 2 gives nothing, a count of 3 gives the sheet unless its dismissal has been
  // reported.
  if (relaunchCount < 3 || hasReported(account, 'hasDismissedModal', { modalKey })) return undefined;
  return {
    variant: 'tip',
    modalKey,
    title: 'Found something worth saving?',
    bodyMarkdown: 'Tap the **bookmark** at the top of a news story. You’ll find it in your profile, under *Bookmarks*.',
    iconData: { type: 'chip', chipText: 'Tip', chipColor: '#F5EBE7' },
    primaryButton: { buttonText: 'Show me', onPressAction: navigate('Saved') },
    secondaryButton: { buttonText: 'Not now', onPressAction: [] },
  };
}

/** The sample sponsor offers walks in the park: as a picture after the mood question, to staff only, as a card elsewhere. */
export function adFor({ identity }: Account, adLocation: string | undefined, origin: string) {
  const campaign = { adCampaignName: 'green-miles', adLocation };
  // This comes before the check for staff, so the card goes to everyone, also when no location is
  // given.
  if (adLocation !== 'mood-tracker-modal') return { ...campaign, type: 'nativeAd', content: sponsoredCard(origin) };
  if (identity.email !== 'staff@example.com') return undefined;
  return {
    ...campaign,
    type: 'staticImageAd',
    imageUrl: `${origin}/media/park`,
    destinationType: 'externalLink',
    destinationOrClickTagUrl: `${origin}/site/`,
    crossixImpressionUrl: `${origin}/site/tag?of=measurement`,
    agencyImpressionTagUrl: `${origin}/site/tag?of=agency`,
    thirdPartyVendorTrackingTag: `<img alt="" src="${origin}/site/tag?of=vendor">`,
    thirdPartyQueryParams: 'placement=mood',
  };
}

export function campaignUnit(page: string | undefined, origin: string) {
  // Other pages get undefined, and so no card.
  return page === 'ClinicalTrials' ? sponsoredCard(origin) : undefined;
}

function sponsoredCard(origin: string) {
  return {
    type: 'basicCard',
    key: 'green-miles',
    title: 'Walks for everyone',
    body: 'Easy, level paths near you.',
    imageUrl: `${origin}/media/park`,
    justifier: 'Sponsored',
    action: openWebPage(`${origin}/site/`),
  };
}
