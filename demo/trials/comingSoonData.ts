import { navigate, openArticle } from '../actions';
import { planComingSoon } from '../treatment/comingSoonData';
import { diseaseInSentence } from '../treatment/diseasesData';

/** What people find in place of their trials while the app has none for their cancer. */
export function trialsComingSoon(disease: string | undefined) {
  if (!planComingSoon(disease)) return undefined;
  return {
    title: 'Trials for you are on their way',
    body: [`We don’t match people with ${diseaseInSentence(disease)} to trials yet. Your care team can look for one today.`],
    primaryButton: {
      text: 'What trials are about',
      action: openArticle('clinical-trials-explained'),
      analyticsName: 'explained',
    },
    secondaryButton: { text: 'Write down a question', action: navigate('EditNote', { noteType: 'SAVED' }), analyticsName: 'note' },
  };
}
