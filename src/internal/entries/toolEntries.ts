import { addSentryBreadcrumb, causeSentryNativeCrash, trackError } from '#/analytics/errors';
import { refetchQueries } from '#/base/queries/queryClient';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import type { MaterialCommunityIconName } from '#/design/icons/fonts';
import { marketingEventService } from '#/marketing/marketingEventService';
import { executeAction } from '#/navigation/actions/executeAction';
import type { AppActionsPayload } from '#/navigation/actions/dataDrivenAction';
import type { RootRouteName, RouteParams } from '#/navigation/routeTypes';
import { navigateToUpdateScreen } from '#/navigation/updatePrompt';
import { iterableService } from '#/notifications/iterableService';
import { showAlert } from '#/platform/alerts';
import { createAndNavigateToSignatureRequest } from '#/records/signature/createAndNavigateToSignatureRequest';
import { userDataService } from '#/user/userDataService';

/** What the list lends to its entries. */
export interface EntryHelpers {
  namedActions: AppActionsPayload['namedActions'];
  /** Draws something that can't be drawn. */
  crash: () => void;
  openCancerSelectionSoon: () => void;
}

interface EntryLabel {
  label: string;
  icon: MaterialCommunityIconName;
}

export type Entry = EntryLabel &
  ({ opens: RootRouteName; params?: RouteParams } | { run: (helpers: EntryHelpers) => unknown; needs?: 'pushes' | 'phone' });

const NEWEST_VERSION = '999.999.999';

const sendMarketingEvent = (eventName: string) => () => marketingEventService.logMarketingEventImmediate(eventName);

/** A rule stands between the groups. */
export const ENTRY_GROUPS: readonly (readonly Entry[])[] = [
  [
    { label: 'API', icon: 'bacteria', opens: 'DebugApi' },
    { label: 'Feature Flags', icon: 'flag-checkered', opens: 'DebugFeatureFlags' },
    { label: 'Env Vars', icon: 'flag-plus', opens: 'DebugEnvVars' },
    { label: 'Debug Analytics', icon: 'google-analytics', opens: 'DebugAnalytics' },
    { label: 'Treatment Data Internal Tools', icon: 'flag-plus', opens: 'TreatmentDataInternalTools' },
    { label: 'Test Smart Auth', icon: 'clipboard-check-outline', opens: 'SmartAuthConfirmConnection' },
    { label: 'Send Iterable Push Notification', icon: 'bell-ring-outline', needs: 'pushes', run: sendTestPush },
    {
      label: 'Send Iterable Event',
      icon: 'phone-message-outline',
      needs: 'pushes',
      run: () => iterableService.trackEvent('IterableSDK-Event-Test'),
    },
    { label: 'Mood Tracker Modal Internal Tools', icon: 'emoticon-outline', opens: 'MoodTrackerModalInternalTools' },
    { label: 'Questionnaire Internal Tools', icon: 'file-question-outline', opens: 'QuestionnaireInternalTools' },
    { label: 'Campaign Internal Tools', icon: 'star-box', opens: 'CampaignInternalTools' },
    { label: 'Dynamic Content Internal Tools', icon: 'content-duplicate', opens: 'DynamicContentInternalTools' },
    { label: 'Medical Records Internal Tools', icon: 'hospital-box-outline', opens: 'MedicalRecordsInternalTools' },
    { label: 'UI Components Internal Tools', icon: 'tools', opens: 'UiComponentsInternalTools' },
    { label: 'Onboarding Internal Tools', icon: 'account-plus', opens: 'OnboardingInternalTools' },
    { label: 'Longitudinal Journey Internal Tools', icon: 'account-star', opens: 'LongitudinalJourneyInternalTools' },
    { label: 'AI Agent Internal Tools', icon: 'robot', opens: 'AiAgentInternalTools' },
    { label: 'Treatment Plan Update Internal Tools', icon: 'medical-bag', opens: 'TreatmentPlanOptimizationInternalTools' },
    {
      label: 'Clear Notifications Tooltip Viewed History',
      icon: 'delete',
      run: () => AppAsyncStorage.setBoolean(APP_STORAGE_KEYS.hasViewedNotificationIconTooltip, false),
    },
    { label: 'Personalization Center', icon: 'clipboard-text-outline', opens: 'PersonalizationCenter' },
    { label: 'Diagnosis', icon: 'clipboard-text-outline', run: openDiagnosisQuestionnaire },
    { label: 'PatientStatus', icon: 'human', opens: 'PatientStatus', params: { accessedFromDrawer: true } },
  ],
  [
    { label: 'Reload App Actions', icon: 'refresh', run: () => refetchQueries(['appActions']) },
    { label: 'Reload Home Page', icon: 'refresh', run: () => refetchQueries(['home']) },
    { label: 'Reload Resources Page', icon: 'refresh', run: () => refetchQueries(['resources']) },
    { label: 'Reload Featured Section', icon: 'refresh', run: () => refetchQueries(['featuredComponent']) },
    { label: 'Reload User Profile Data', icon: 'refresh', run: () => userDataService.getUserProfile().catch(() => {}) },
    { label: 'PDFs', icon: 'multiplication', opens: 'DebugPDFs' },
    { label: 'App Content Examples', icon: 'tools', opens: 'DebugAppContent' },
  ],
  [
    { label: 'Trigger Update Prompt (Optional)', icon: 'gift-outline', run: () => navigateToUpdateScreen(NEWEST_VERSION, false) },
    { label: 'Trigger Update Prompt (Required)', icon: 'gift-outline', run: () => navigateToUpdateScreen(NEWEST_VERSION, true) },
    { label: 'Report JS Error', icon: 'alert-circle-outline', run: reportTestError },
    { label: 'Cause JS Crash', icon: 'bug-outline', run: causeCrash },
    { label: 'Cause Native Crash', icon: 'bug', needs: 'phone', run: causeNativeCrash },
    { label: 'Send AppsFlyer Event Notification', icon: 'airplane-takeoff', run: sendMarketingEvent('test-Event') },
    { label: 'Record Facebook Test Event', icon: 'facebook', run: sendMarketingEvent('settingsPageTestEvent') },
    {
      label: 'Record Google Analytics Test Event',
      icon: 'google-analytics',
      run: sendMarketingEvent('settingsPageTestEvent_android'),
    },
    {
      label: 'Test the Blank Authorization Form',
      icon: 'clipboard-check-outline',
      run: () => createAndNavigateToSignatureRequest('blankForm'),
    },
    {
      label: 'View Cancer Selection Page',
      icon: 'palette-outline',
      run: ({ openCancerSelectionSoon }) => openCancerSelectionSoon(),
    },
  ],
];

function sendTestPush() {
  iterableService.trackEvent('IterableSDK-Notification-Test');
  showAlert({
    title: 'Test Notification',
    message: 'You have 1 minute to force quit or background the app.',
    buttons: [{ text: 'OK' }],
  });
}

function openDiagnosisQuestionnaire({ namedActions }: EntryHelpers) {
  if (namedActions?.sidebarDiagnosis) return executeAction(namedActions.sidebarDiagnosis);
  showAlert({
    title: 'No DQ Found',
    message: 'No diagnosis questionnaire was found for this user.',
    buttons: [{ text: 'OK' }],
  });
}

function reportTestError() {
  trackError(new Error('Zorvane Test Error (non-crash)'), undefined, { reportToAmplitude: false });
}

function causeCrash({ crash }: EntryHelpers) {
  addSentryBreadcrumb({ message: 'causing test JS error' });
  crash();
}

function causeNativeCrash() {
  addSentryBreadcrumb({ message: 'causing test native error' });
  causeSentryNativeCrash();
}
