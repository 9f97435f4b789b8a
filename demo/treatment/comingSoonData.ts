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
      `There is no treatment plan for people with ${diseaseInSentence(disease)} here yet. We’ll tell you as soon as there is.`,
      'Everything else in the app is there for you already.',
    ],
    primaryButton: { text: 'Read something helpful', action: navigate('Discover'), analyticsName: 'discover' },
    secondaryButton: {
      text: 'Asking for a second opinion',
      action: openArticle('second-opinion'),
      analyticsName: 'second-opinion',
    },
    analyticsCTAName: 'unsupported-cancer',
  };
}
