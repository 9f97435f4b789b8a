/*
 * Works out what the app's navigation shows a person: options for single screens, named actions
 * and the profile menu. Both exported functions derive their answer from the account at the time
 * of the call and store nothing, so a changed answer shows at the next request. The profile menu
 * travels inside the structure, as a route parameter of the Profile screen. Its entries come from
 * two small builders that give them a common form and a click log.
 */
import type { Account } from '../auth/accounts';
import { logClick, navigate, openWebPage, type AppAction } from '../actions';
import { genomicIntroOf } from '../genomics/genomicsData';
import { communityInvitation } from '../community/flags';
import { hasFinishedQuestionnaire } from '../journeys/questionnaires';
import { moodPrompt } from '../symptoms/feelings';
import { planComingSoon } from '../treatment/comingSoonData';
import { trialsComingSoon } from '../trials/comingSoonData';
import { symbolPath } from './symbols';

/**
 * A screen is either hidden or given route parameters, not both; the key in the structure is the
 * name of the screen.
 */
type ScreenOptions = { hide: true } | { routeParams: Record<string, unknown> };

export function navigationStructure(account: Account | undefined, origin: string): Record<string, ScreenOptions> {
  // Screens are added only where a condition holds, so the answer can be empty and a screen
  // without an entry has no instructions from here.
  const structure: Record<string, ScreenOptions> = {};
  // Without an account the screen is not hidden, because there is nobody to judge by; with one, it
  // is hidden when there is no genomic intro for that person.
  if (account && !genomicIntroOf(account)) structure.GenomicTesting = { hide: true };
  if (account) structure.Profile = { routeParams: { profileComponentParams: { menuSections: menuSections(account, origin) } } };
  // Stays undefined without an account, so the community is asked for an invitation only on behalf
  // of someone known.
  const modalCTA = account && communityInvitation(account);
  if (modalCTA) structure.ActivityFeedsTopNavigator = { routeParams: { modalCTA } };
  // Also runs without an account or profile; the disease is then undefined, and planComingSoon
  // decides what that means.
  const comingSoon = planComingSoon(account?.profile?.disease);
  const showTreatmentPath = account?.profile?.cohorts.includes('showTreatmentPath');
  // Either value is enough for an entry, and both are passed on. Someone in the cohort but without
  // a coming-soon notice gets showTreatmentPath true and comingSoon empty.
  if (comingSoon || showTreatmentPath) structure.YourTreatmentPath = { routeParams: { comingSoon, showTreatmentPath } };
  const trialsToCome = trialsComingSoon(account?.profile?.disease);
  if (trialsToCome) structure.ClinicalTrials = { routeParams: { comingSoon: trialsToCome } };
  return structure;
}

/** Changes with what the person has told us, so the app asks again after each questionnaire. */
export function appActionsOf(account: Account) {
  // Read once and used for the label, the description, the action and the status flag, so that one
  // answer cannot contradict itself.
  const hasFinished = hasFinishedQuestionnaire(account, 'diagnosis');
  // The sidebar opens the questionnaire whether or not it is finished; the personalization center
  // uses this action only until then, and the summary afterwards.
  const openQuestionnaire = navigate('QuestionnaireLoader', { questionnaireName: 'diagnosis' });
  return {
    namedActions: {
      sidebarDiagnosis: openQuestionnaire,
      personalizationCenterDiagnosticQuestionnaire: {
        finishedDiagnosticFlow: hasFinished,
        questionnaireButtonProperties: {
          label: hasFinished ? 'Your diagnosis' : 'Tell us about your diagnosis',
          description: hasFinished ? 'Review your answers' : 'Twelve short questions',
          action: hasFinished ? navigate('QuestionnaireSummaryEntry', { questionnaireName: 'diagnosis' }) : openQuestionnaire,
        },
      },
    },
    postAuthenticationAction: moodPrompt(account),
    statusFlags: { finishedDiagnosticQuestionnaire: hasFinished },
    genomicIntro: genomicIntroOf(account),
    sampleLinks: [{ buttonType: 'flat', title: 'A link of your own', action: navigate('Saved') }],
  };
}

/**
 * Each inner array is one section of the menu, and the order here is the order sent.
 */
function menuSections(account: Account, origin: string) {
  // A null password marks an account that has none to change, so the second section then has three
  // entries instead of four.
  const signsInWithPassword = account.password !== null;
  return [
    [
      menuItem('PersonalInfo', 'person', 'Personal information', navigate('PersonalInfoSummary')),
      menuItem('Saved', 'bookmarks', 'Bookmarks', navigate('Saved')),
      menuItem('Notes', 'edit_note', 'My notes', navigate('SavedNotes')),
      menuItem('CareTeam', 'stethoscope', 'My care team', navigate('CareTeam', { skipCareTeamGuide: true })),
      menuItem('NextSteps', 'checklist', 'Recommended next steps', navigate('MoreJourneysSteps')),
      menuItem('Notifications', 'inbox', 'Notifications', navigate('NotificationsCenter')),
      notificationItem(),
    ],
    [
      menuItem('CancerType', 'diagnosis', 'My cancer type', navigate('CancerSelection')),
      menuItem('CareStage', 'route', 'Where I am in treatment', navigate('PatientStatus')),
      menuItem('Personalization', 'tune', 'My personalization', navigate('PersonalizationCenter')),
      ...(signsInWithPassword ? [menuItem('ChangePassword', 'lock', 'Change password', navigate('ChangePassword'))] : []),
    ],
    [
      menuItem('Feedback', 'support_agent', 'Ask Zorvane', navigate('Feedback')),
      menuItem('ShareApp', 'share', 'Tell a friend', {
        type: 'share',
        payload: {
          title: 'Zorvane',
          subject: 'An app for people with cancer',
          message: `Zorvane helps me keep track of everything: ${origin}/site/`,
        },
      }),
      menuItem('Terms', 'description', 'Terms of service', openWebPage(`${origin}/site/termsofservice/`, { allowSave: false })),
      menuItem('Privacy', 'shield', 'Privacy policy', openWebPage(`${origin}/site/privacy/`, { allowSave: false })),
      menuItem('SignOut', 'logout', 'Sign out', { type: 'userLogout' }),
    ],
  ];
}

/** The app adds where it leads: to the settings, or to the question whether it may send any. */
function notificationItem() {
  // Unlike the other entries it has two labels, one for each state of the permission, and its
  // press action holds just the click log.
  return {
    testID: 'ProfileMenu-NotificationSettings',
    type: 'notification',
    iconLeft: symbolPath('notifications'),
    enabledLabel: 'Notifications are on',
    disabledLabel: 'Turn notifications on',
    onPressAction: logClick('Profile-Menu-Click', { button_name: 'notification settings' }),
  };
}

/**
 * The name becomes part of the test id, while the label in lower case becomes the logged button
 * name: "My notes" gives ProfileMenu-Notes and "my notes". Rewording a label therefore changes
 * what is logged. The log comes ahead of the action in the list, also for signing out.
 */
function menuItem(name: string, symbol: string, label: string, action: AppAction) {
  return {
    testID: `ProfileMenu-${name}`,
    type: 'basic',
    iconLeft: symbolPath(symbol),
    label,
    onPressAction: [logClick('Profile-Menu-Click', { button_name: label.toLowerCase() }), action],
  };
}
