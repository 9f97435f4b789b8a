import { navigate, openArticle } from '../actions';
import { diseaseInSentence } from './diseasesData';

/** The app has no plans and no timelines for these yet. */
const withoutPlan = ['soft_tissue_sarcoma', 'testicular_cancer', 'other'];

/** What people find in place of their plan; nothing where there is one. */
export function planComingSoon(disease: string | undefined) {
  if (!disease || !withoutPlan.includes(disease)) return undefined;
  return {
    title: 'We’re still working on this',
    body: [
      `We don’t have a treatment plan for people with ${diseaseInSentence(disease)} yet. We’ll let you know as soon as we do.`,
      'Everything else in the app is ready for you.',
    ],
    primaryButton: { text: 'Read something helpful', action: navigate('Discover'), analyticsName: 'discover' },
    secondaryButton: {
      text: 'Getting a second opinion',
      action: openArticle('second-opinion'),
      analyticsName: 'second-opinion',
    },
    analyticsCTAName: 'unsupported-cancer',
  };
}
