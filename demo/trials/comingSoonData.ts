import { navigate, openArticle } from '../actions';
import { planComingSoon } from '../treatment/comingSoonData';
import { diseaseInSentence } from '../treatment/diseasesData';

/** What people find in place of their trials while the app has none for their cancer. */
export function trialsComingSoon(disease: string | undefined) {
  if (!planComingSoon(disease)) return undefined;
  return {
    title: 'Trials for you are on the way',
    body: [`We can’t match people with ${diseaseInSentence(disease)} to trials yet. Your care team can help you look for one now.`],
    primaryButton: {
      text: 'How trials work',
      action: openArticle('clinical-trials-explained'),
      analyticsName: 'explained',
    },
    secondaryButton: { text: 'Write down a question', action: navigate('EditNote', { noteType: 'SAVED' }), analyticsName: 'note' },
  };
}
