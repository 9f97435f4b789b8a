/*
 * Serves what the app shows about a person's medical records: the summary, a card beneath it, the
 * introduction that leads to a request, and whether one is waiting. The answers follow from
 * `recordStatusOf`, which reads the state kept for each account in `recordRequest`. Only the
 * testers' route changes that state here, by marking the request as read.
 */
import { navigate, openArticle, type AppAction } from '../actions';
import type { Api } from '../api';
import type { Backend } from '../backend';
import type { Account } from '../auth/accounts';
import { read, text } from '../input';
import { notFound } from '../refusal';
import { finishRecordRequest, hasExpired, recordFieldsOf, recordStatusOf } from './recordRequest';
import { recordSummary } from './summaryData';

/** How far a person's medical records are, and what the pages about them say. */
export function recordRoutes(api: Api, { accounts }: Backend): void {
  // `data` is null until the records have been read. An expired permission doesn't take the
  // summary away, since the status looks at the reading first.
  api.get('/users/medicalRecordSummary', ({ account }) => ({
    data: recordStatusOf(account) === 'ready' ? { summary: recordSummary(account) } : null,
  }));

  api.get('/modals/medicalRecordSummaryCta', ({ account, origin }) =>
    recordStatusOf(account) === 'ready' ? summaryCard(account, origin) : undefined,
  );

  api.get('/modals/medicalRecordsCta', ({ account, origin }) => ({
    variant: 'medicalRecords',
    modalKey: 'medical-records-introduction',
    title: 'All your records in one place',
    bodyMarkdown: [
      'Tell us where you’ve been treated. We’ll request your records, read through them, and write a **summary** in plain English.',
      '- It takes about five minutes\n- It’s free\n- You decide who we ask',
    ].join('\n\n'),
    iconData: { type: 'url', iconUrl: `${origin}/media/icons/notebook`, iconSize: 160 },
    primaryButton: { buttonText: 'Get my records', onPressAction: beginRequest(account) },
  }));

  // True only between signing and reading, and while the permission lasts. It turns false once the
  // summary is ready.
  api.get('/modals/wasSecondOpinionOfferStarted', ({ account }) => recordStatusOf(account) === 'waiting');

  /** For testers: a request that has been signed is answered at once. */
  api.open.post('/demo/medical-records', ({ body }) => {
    // The address in the body picks the account, and an unknown one is answered with 404. The
    // request needn't be signed before: finishing fills in a missing signature time and sets the
    // reading to now, so the status sent back is `ready`.
    const { email } = read(body, { email: text });
    const account = accounts.find(email);
    if (!account) throw notFound('account');
    finishRecordRequest(account);
    return { email, status: recordStatusOf(account) };
  });
}

function beginRequest(account: Account): AppAction {
  return navigate(recordFieldsOf(account).showMedicalRecordOptionSelect ? 'MedicalRecordOptionSelect' : 'BasicInfo');
}

/** What to do about the summary: ask for newer records once the permission has run out. */
function summaryCard(account: Account, origin: string) {
  // Both cases must give the same four fields. The action is taken out so that `content` gets
  // texts only, while the label of the button is needed twice: inside `content` and beside it.
  const { callToAction, simpleAction, ...texts } = hasExpired(account)
    ? {
        title: 'Your permission has expired',
        description: 'Sign again, and we’ll get what’s new.',
        callToAction: 'Renew my request',
        simpleAction: beginRequest(account),
      }
    : {
        title: 'Have questions?',
        description: 'Bring them to your next appointment.',
        callToAction: 'See the list',
        simpleAction: openArticle('questions-for-your-care-team'),
      };
  return {
    stepName: 'questions-about-records',
    uiType: 'simple',
    status: 'unstarted',
    isDisabled: false,
    content: { ...texts, callToAction, iconUrl: `${origin}/media/icons/notebook` },
    callToAction,
    simpleAction,
    analytics: { featureName: 'MedicalRecords', componentName: 'SummaryCta' },
  };
}
