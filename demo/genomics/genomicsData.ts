/*
 * Supplies what the app shows about genetic tests: a card that leads patients to their lab, the
 * page listing the labs, and advice worked out from two answers. The card opens 'genomic-labs',
 * which is also the entry of `genomicLabsDocument`, so the two names must stay the same.
 * `geneticVerdict` stands apart from these and picks one of two ready-made results.
 */
import { navigate, openArticle } from '../actions';
import type { Account } from '../auth/accounts';
import type { ContentGraph } from '../content/articles';

/** Leads to the labs. Those who look after somebody else, or only look around, have no tumor to test. */
export function genomicIntroOf({ profile }: Account) {
  // An account without a profile gets no card either.
  if (profile?.userRole !== 'patient') return undefined;
  return {
    buttonType: 'cta',
    title: 'Genomic testing',
    callToAction: {
      titleText: 'What your tumor’s genes can tell you',
      bodyText: 'If your tumor has been tested, we can ask the lab for the report. It may show which treatments and trials are right for you.',
      buttonText: 'Get my results',
      icon: 'genomic',
      showIconAbove: true,
      showButtonArrow: true,
    },
    action: openArticle('genomic-labs'),
  };
}

/**
 * The keys are the titles on the buttons, shown in this order, so the way out for those who don't
 * know their lab stays last.
 */
const labs = {
  'Foundation Medicine': navigate('FoundationBasicInfo'),
  Invitae: navigate('InvitaeBasicInfo'),
  Zudarav: navigate('ZudaravBasicInfo'),
  'Another lab': navigate('OtherGenomicTestingLab'),
  'I don’t know which lab': navigate('IDKGenomicTestingLab'),
};

/**
 * `entry` must be one of the keys of `pages`.
 */
export const genomicLabsDocument: ContentGraph = {
  entry: 'genomic-labs',
  pages: {
    'genomic-labs': {
      header: { title: 'Which lab tested your tumor?' },
      content: [
        { type: 'markdown', markdown: 'You’ll find the name on the first page of your report, or on the bill.' },
        ...Object.entries(labs).map(([title, action]) => ({
          type: 'actionButton',
          button: { buttonType: 'navigationListCompactCard', title, action },
        })),
      ],
    },
  },
};

/**
 * Either question may still be unanswered, so its entry can be missing.
 */
type Answers = Partial<Record<string, { answer: unknown }>>;

/** What the questions about genetic testing come to. */
export function geneticVerdict({ tested, family }: Answers) {
  // Takes a clear 'no' to having been tested, while a missing answer about family still counts in
  // favor. Tested 'no' with family unanswered recommends a test; tested 'yes', or no answer to it,
  // doesn't.
  const isRecommended = tested?.answer === 'no' && family?.answer !== 'no';
  return {
    ...(isRecommended ? recommended : notNeeded),
    disclaimerMarkdown: 'This isn’t medical advice. Your care team knows you better than two quick questions can.',
    referenceMarkdown: '#### Sources\nSample guidelines for genetic testing, written for this demo.',
    originalResult: { isRecommended },
  };
}

const recommended = {
  statusText: 'Testing makes sense for you',
  statusColor: '#407996',
  statusDescriptionMarkdown:
    'Some cancers run in families, and a test can find out why.\n\nThe result may give you more treatment options, and it can tell your relatives whether they should be tested, too.',
  labOfferCard: {
    type: 'actionCard',
    key: 'lab-offer',
    body: 'A lab can mail you a small kit. You don’t need an appointment, and a counselor will call you with the result.',
    buttonLabel: 'How it works',
    buttonAction: openArticle('genetic-testing'),
  },
};

/**
 * The card is null rather than left out, so both results have the same field to look at.
 */
const notNeeded = {
  statusText: 'You don’t need a test right now',
  statusDescriptionMarkdown: 'From what you told us, another test wouldn’t tell you much more. Check again if something changes in your family.',
  labOfferCard: null,
};
