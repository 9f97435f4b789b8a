import { navigate, openArticle } from '../actions';
import type { Account } from '../auth/accounts';
import type { ContentGraph } from '../content/articles';

/** Leads to the labs. Those who look after somebody else, or only look around, have no tumor to test. */
export function genomicIntroOf({ profile }: Account) {
  if (profile?.userRole !== 'patient') return undefined;
  return {
    buttonType: 'cta',
    title: 'Genomic testing',
    callToAction: {
      titleText: 'What your tumor’s genes say',
      bodyText: 'If your tumor was tested, we can ask the lab for the report. It can show which treatments and trials fit you.',
      buttonText: 'Get my results',
      icon: 'genomic',
      showIconAbove: true,
      showButtonArrow: true,
    },
    action: openArticle('genomic-labs'),
  };
}

const labs = {
  'Foundation Medicine': navigate('FoundationBasicInfo'),
  Invitae: navigate('InvitaeBasicInfo'),
  Zudarav: navigate('ZudaravBasicInfo'),
  'Another lab': navigate('OtherGenomicTestingLab'),
  'I don’t know which lab': navigate('IDKGenomicTestingLab'),
};

export const genomicLabsDocument: ContentGraph = {
  entry: 'genomic-labs',
  pages: {
    'genomic-labs': {
      header: { title: 'Which lab tested your tumor?' },
      content: [
        { type: 'markdown', markdown: 'Its name stands on the first page of the report, or on the bill.' },
        ...Object.entries(labs).map(([title, action]) => ({
          type: 'actionButton',
          button: { buttonType: 'navigationListCompactCard', title, action },
        })),
      ],
    },
  },
};

type Answers = Partial<Record<string, { answer: unknown }>>;

/** What the questions about genetic testing come to. */
export function geneticVerdict({ tested, family }: Answers) {
  const isRecommended = tested?.answer === 'no' && family?.answer !== 'no';
  return {
    ...(isRecommended ? recommended : notNeeded),
    disclaimerMarkdown: 'This is no medical advice. Your care team knows more about you than twenty seconds of questions do.',
    referenceMarkdown: '#### Sources\nSample guidelines for genetic testing, written for this demo.',
    originalResult: { isRecommended },
  };
}

const recommended = {
  statusText: 'Testing makes sense for you',
  statusColor: '#407996',
  statusDescriptionMarkdown:
    'Cancer in close relatives can have a cause that is passed on. A test can find it.\n\nThe result may open further treatments to you, and it tells your family whether a test makes sense for them.',
  labOfferCard: {
    type: 'actionCard',
    key: 'lab-offer',
    body: 'A lab can send you a small kit. You need no appointment, and a counselor calls you about the result.',
    buttonLabel: 'How it works',
    buttonAction: openArticle('genetic-testing'),
  },
};

const notNeeded = {
  statusText: 'No test needed now',
  statusDescriptionMarkdown: 'From what you told us, another test would hardly tell you more. Ask again when something changes in your family.',
  labOfferCard: null,
};
