/*
 * Decides what onboarding shows and where it leads, from the profile, the care team and the
 * finished questionnaires. Whether someone knows a diagnosis is the central question: it settles
 * the feature set, the questionnaire and the welcome text. The interests offered here come back
 * through the onboarding route, which stores them and calls afterOnboarding.
 */
import { navigate } from '../actions';
import type { Account, Profile } from '../auth/accounts';
import { careTeamOf } from '../careTeam/careTeam';
import { hasFinishedQuestionnaire } from '../journeys/questionnaires';
import { diseaseInSentence } from '../treatment/diseasesData';

/**
 * The route accepts these keys and no others, so they have to match the keys under
 * interestedInFeatures; an interest listed only there could be ticked but not sent.
 */
export const featureKeys = ['resources', 'trackers', 'treatment', 'news', 'community', 'trials'] as const;

/**
 * A caregiver who has not answered counts as not knowing. A patient counts as knowing unless the
 * status says waiting, so a missing status means yes. Any other role means no.
 */
export function knowsDiagnosis({ userRole, patient_status, doesCaregiverKnowPatientDiagnosis }: Profile): boolean {
  if (userRole === 'caregiver') return Boolean(doesCaregiverKnowPatientDiagnosis);
  return userRole === 'patient' && patient_status !== 'waiting-for-diagnosis';
}

/** People who know a diagnosis are asked about it, once; those who wait, or only look around, are not. */
export function onboardingContent(account: Account, profile: Profile, origin: string) {
  // The care team step is for patients in treatment who have nobody on their team yet.
  const hasCareTeam = careTeamOf(account).length > 0;
  const isAsked = knowsDiagnosis(profile) && !hasFinishedQuestionnaire(account, 'diagnosis');
  return {
    featureSet: isAsked ? 'diagnosis-first' : 'explore-first',
    showDiagnosticQuestionnaire: isAsked,
    showCareTeam: !hasCareTeam && profile.userRole === 'patient' && profile.patient_status === 'in-treatment',
    welcomeScreenLayout: [
      { type: 'circleHighlightText', key: 'welcome', title: 'Hello', subtitle: greeting(profile), circleColor: '#FF7958' },
      { type: 'spacer', key: 'space', height: 24 },
      { type: 'titleRow', key: 'title', title: 'Good to have you here', titleVariant: 'large', isCentered: true },
      { type: 'subtitleRow', key: 'text', isCentered: true, subtitle: welcomeText(profile, isAsked) },
      {
        type: 'actionCard',
        key: 'picture',
        imageUrl: `${origin}/media/dawn`,
        body: 'Take your time. You can change every answer later.',
      },
    ],
    loadingScreenItems: ['Gathering articles for you', 'Choosing your next steps', 'Getting your page ready'],
    interestedInFeatures: [
      { key: 'resources', label: 'Learning more about cancer' },
      { key: 'trackers', label: 'Tracking symptoms and medications' },
      { key: 'treatment', label: 'Understanding treatment options' },
      { key: 'news', label: 'Accessing relevant news and resources' },
      { key: 'community', label: 'Connecting with other cancer patients' },
      { key: 'trials', label: 'Looking for clinical trials' },
    ],
  };
}

/** Where someone goes after their last question: those who want to learn find a hint on Home, readers of news the news. */
export function afterOnboarding(interests: readonly string[]) {
  // Resources win over news: both together give the hint, news alone opens News, and trials alone
  // gives an empty object, which names no destination.
  if (interests.includes('resources')) {
    return {
      tooltipOptions: {
        text: 'You’ll find articles and news under Resources.',
        bottomTabBarLabel: 'Resources',
        onClickAction: navigate('Discover'),
      },
    };
  }
  return interests.includes('news') ? { action: navigate('News') } : {};
}

function greeting({ first_name }: Profile): string {
  // Completes the "Hello" above it, so without a first name it reads "Hello and welcome".
  return first_name ? String(first_name) : 'and welcome';
}

/**
 * The order matters: caregivers get their own text even when they are about to be asked. The third
 * text is left for patients who know their diagnosis and have finished the questionnaire, the last
 * for those who wait or only look around.
 */
function welcomeText(profile: Profile, isAsked: boolean): string {
  if (profile.userRole === 'caregiver') return 'Someone’s lucky to have you. Let’s make caring for them a little easier.';
  if (isAsked) return `A few questions about ${diseaseInSentence(profile.disease)} will help us show you what fits.`;
  if (knowsDiagnosis(profile)) return 'Everything you’ve told us is here, so you can pick up where you left off.';
  return 'Tell us what you’re interested in, and we’ll put it where you can find it.';
}
