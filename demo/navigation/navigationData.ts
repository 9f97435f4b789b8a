import type { Account } from '../auth/accounts';
import { logClick, navigate, openWebPage, type AppAction } from '../actions';
import { hasFinishedQuestionnaire } from '../journeys/questionnaires';
import { symbolPath } from './symbols';

type ScreenOptions = { hide: true } | { routeParams: Record<string, unknown> };

/** Pages that the app does not have yet; a line goes when its page is there. */
const pagesToCome = [
  'Symptoms',
  'Medications',
  'Journal',
  'TrackerTopNavigator',
  'Records',
  'YourTreatmentPath',
  'ClinicalTrials',
  'GeneticTesting',
  'GenomicTesting',
  'TreatmentTopNavigator',
  'ActivityFeedsTopNavigator',
  'LogAFeeling',
  'SymptomsModal',
  'AddMedication',
  'Feedback',
];

export function navigationStructure(account: Account | undefined, origin: string): Record<string, ScreenOptions> {
  const structure: Record<string, ScreenOptions> = {};
  for (const route of pagesToCome) structure[route] = { hide: true };
  if (account) structure.Profile = { routeParams: { profileComponentParams: { menuSections: menuSections(account, origin) } } };
  return structure;
}

/** Changes with what the person has told us, so the app asks again after each questionnaire. */
export function appActionsOf(account: Account) {
  const hasFinished = hasFinishedQuestionnaire(account, 'diagnosis');
  const openQuestionnaire = navigate('QuestionnaireLoader', { questionnaireName: 'diagnosis' });
  return {
    namedActions: {
      sidebarDiagnosis: openQuestionnaire,
      personalizationCenterDiagnosticQuestionnaire: {
        finishedDiagnosticFlow: hasFinished,
        questionnaireButtonProperties: {
          label: hasFinished ? 'Your diagnosis' : 'Tell us about your diagnosis',
          description: hasFinished ? 'Look through your answers.' : 'Twelve short questions.',
          action: openQuestionnaire,
        },
      },
    },
    statusFlags: { finishedDiagnosticQuestionnaire: hasFinished },
    sampleLinks: [{ buttonType: 'flat', title: 'A link of your own', action: navigate('Saved') }],
  };
}

function menuSections(account: Account, origin: string) {
  const signsInWithPassword = account.password !== null;
  return [
    [
      menuItem('Saved', 'bookmarks', 'Saved for later', navigate('Saved')),
      menuItem('Notes', 'edit_note', 'My notes', navigate('SavedNotes')),
      menuItem('NextSteps', 'checklist', 'Recommended next steps', navigate('MoreJourneysSteps')),
      menuItem('Notifications', 'notifications', 'Notifications', navigate('NotificationsCenter')),
    ],
    [
      menuItem('CancerType', 'diagnosis', 'My cancer type', navigate('CancerSelection')),
      menuItem('CareStage', 'route', 'Where I am in my care', navigate('PatientStatus')),
      ...(signsInWithPassword ? [menuItem('ChangePassword', 'lock', 'Change password', navigate('ChangePassword'))] : []),
    ],
    [
      menuItem('ShareApp', 'share', 'Tell a friend', {
        type: 'share',
        payload: {
          title: 'Zorvane',
          subject: 'An app for people with cancer',
          message: `Zorvane helps me keep track: ${origin}/site/`,
        },
      }),
      menuItem('Terms', 'description', 'Terms of service', openWebPage(`${origin}/site/termsofservice/`, { allowSave: false })),
      menuItem('Privacy', 'shield', 'Privacy policy', openWebPage(`${origin}/site/privacy/`, { allowSave: false })),
      menuItem('SignOut', 'logout', 'Sign out', { type: 'userLogout' }),
    ],
  ];
}

function menuItem(name: string, symbol: string, label: string, action: AppAction) {
  return {
    testID: `ProfileMenu-${name}`,
    type: 'basic',
    iconLeft: symbolPath(symbol),
    label,
    onPressAction: [logClick('Profile-Menu-Click', { button_name: label.toLowerCase() }), action],
  };
}
