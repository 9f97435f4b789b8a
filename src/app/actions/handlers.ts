import { trackError, addSentryBreadcrumb } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { userInitiatedLogout } from '#/auth/logout';
import { type BooleanFeatureFlag, isValidBooleanFeatureFlag } from '#/base/flags/flagKeys';
import { getBooleanFeatureVariant } from '#/base/flags/launchDarklyService';
import { refetchQueries } from '#/base/queries/queryClient';
import { areValidAppQueryKeys } from '#/base/queries/queryKeys';
import { communityService } from '#/community/communityService';
import { bookmarksService, isBookmarkType } from '#/content/bookmarks/bookmarksService';
import { shareAction } from '#/content/sharing';
import { dismissModalAsync, displayModalAsync, modalService } from '#/design/modal/modalService';
import { displayToastAsync } from '#/design/toast/toastService';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import { isCommonMarketingEvent } from '#/marketing/marketingEvents';
import { isMarketingUserDetails, marketingEventService } from '#/marketing/marketingEventService';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';
import { type ActionKind, isDataDrivenAction, isRecord } from '#/navigation/actions/dataDrivenAction';
import type { Errand } from '#/navigation/actions/errand';
import { ActionDeclinedError, executeAction } from '#/navigation/actions/executeAction';
import { safeRoutes, safeTarget } from '#/navigation/actions/serverNavigation';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { openEmail } from '#/navigation/email';
import { navigationService } from '#/navigation/navigationService';
import { openURL } from '#/navigation/openURL';
import { iterableService } from '#/notifications/iterableService';
import { enablePushNotifications } from '#/notifications/pushPermission';
import { showAlert } from '#/platform/alerts';
import type { AlertButton } from '#/platform/alerts/types';
import { createAndNavigateToSignatureRequest } from '#/records/signature/createAndNavigateToSignatureRequest';
import { setPatientProperty } from '#/treatment/diseases/setPatientProperty';

import { promptUserToRate } from '../appGuard/appStore';
import { startPollingRefetch } from './pollingRefetch';
import {
  isAnalyticsInfo,
  isFlag,
  isNumber,
  isPresent,
  isRecordList,
  isText,
  isTextList,
  isToastAction,
  reading,
} from './payload';
import { isModalType, readEmailOptions, readModalRequest } from './serverModals';

/**
 * What each kind of app action does. A handler that returns a promise holds up the rest of its list, and ends it when
 * the promise rejects; work that is only started reports its own failure. What takes the person away from where they are
 * goes through the errand: the actions before it may have taken their time.
 */
export const ACTION_HANDLERS: Record<ActionKind, (payload: unknown, errand: Errand) => unknown> = {
  acceptedAnswersVote: reading({ reactionId: isText, voteType: isText }, async ({ reactionId, voteType }) => {
    if (reactionId && voteType) await communityService.voteAcceptedAnswer(reactionId, voteType);
  }),

  actionableEvent: reading(
    { eventName: isText, eventData: isRecord, skipQueue: isFlag },
    async ({ eventName, eventData, skipQueue }) => {
      if (eventName === 'deleteAccount') await confirmAccountDeletion();
      await recordActionableEvent(eventName || 'UNKNOWN_eventName_actionableEvent', eventData, skipQueue);
    },
  ),

  alert: reading({ title: isText, message: isText, buttons: isRecordList }, ({ title = '', message, buttons = [] }) =>
    showAlert({ title, message, buttons: buttons.length > 0 ? buttons.map(alertButton) : undefined }),
  ),

  amplitudeUserProperty: reading({ key: isText, value: isPresent }, async ({ key, value }) => {
    if (key !== undefined && value !== undefined) await setAnalyticsUserProperties({ [key]: value });
  }),

  analyticsEvent: reading(
    { eventName: isText, eventData: isRecord, amplitude: isFlag, iterable: isFlag },
    ({ eventName, eventData, amplitude = true, iterable = false }) => {
      if (amplitude) logEvent(eventName || 'UNKNOWN_eventName_analyticsEvent', eventData);
      if (iterable && eventName) iterableService.trackEvent(eventName, eventData);
    },
  ),

  /** Only adds bookmarks. */
  bookmark: reading(
    { bookmarkObj: isRecord, bookmarkType: isBookmarkType, analyticsInfo: isAnalyticsInfo },
    async ({ bookmarkObj, bookmarkType, analyticsInfo }) => {
      if (!bookmarkObj || !bookmarkType) return;
      await bookmarksService.handleBookmarkAction({ bookmarkObj, bookmarkType, analyticsInfo });
    },
  ),

  /** Without a type, the one that is shown. */
  dismissModal: reading({ type: isPresent }, ({ type }) => {
    if (type === undefined || isModalType(type)) return dismissModalAsync(type);
    trackError('Invalid type provided in payload for dismissModal action.', { type });
  }),

  email: reading({ emailOptions: isRecord }, ({ emailOptions }, errand) =>
    errand.leadTo(() => openEmail(readEmailOptions(emailOptions))),
  ),

  enablePushNotifications: () => enablePushNotifications(() => refetchQueries(['arePushNotificationsEnabled'])),

  flagControlled: reading(
    { featureFlag: isValidBooleanFeatureFlag, flagEnabledAction: isPresent, flagDisabledAction: isPresent },
    runByFlag,
  ),

  marketingEvent: reading({ eventName: isText }, ({ eventName }) => {
    if (isCommonMarketingEvent(eventName)) marketingEventService.logMarketingEventImmediate(eventName);
    else trackError('executeSingleAction: invalid marketing event name', { eventName });
  }),

  marketingUserDetail: (details) => {
    if (isMarketingUserDetails(details)) marketingEventService.updateUserDetails(details);
    else trackError('executeSingleAction: invalid marketing user details', { details });
  },

  modal: showModal,

  navigate: (payload, errand) => {
    if (payload) return errand.leadTo(() => navigationService.navigateWithAction(safeTarget(payload)));
    addSentryBreadcrumb({ message: 'navigation action passed without navigation payload' });
  },

  navigateBack: (_payload, errand) => errand.leadTo(() => navigationService.navigateWithAction({ type: 'GO_BACK' })),

  navigatePush: (payload, errand) => {
    const open = () => navigationService.navigateWithAction(safeTarget(payload), { isNavigatePush: true });
    if (payload) return errand.leadTo(open);
    addSentryBreadcrumb({ message: 'navigation push action passed without navigation payload' });
  },

  patientProperty: reading(
    { hormoneStatus: isPresent, her2Status: isPresent, pik3caStatus: isPresent },
    ({ hormoneStatus, her2Status, pik3caStatus }) => setPatientProperty(hormoneStatus, her2Status, pik3caStatus),
  ),

  rateApp: () => inBackground(promptUserToRate()),

  refetchQueries: (payload) => {
    const { queryKeys, pollingRefetch } = isRecord(payload) ? payload : {};
    if (!areValidAppQueryKeys(queryKeys)) {
      trackError('Invalid queryKeys provided in payload for refetchQueries action.');
      return;
    }
    inBackground(refetchQueries(queryKeys));
    if (pollingRefetch) startPollingRefetch(queryKeys, isRecord(pollingRefetch) ? pollingRefetch : {});
  },

  reloadAppActions: reloadAppActionsAsync,

  resetToHome: reading({ additionalScreens: isPresent }, ({ additionalScreens }, errand) =>
    errand.leadTo(() => navigationService.resetToHome(safeRoutes(additionalScreens))),
  ),

  share: reading(
    { message: isText, subject: isText, title: isText },
    ({ message = '', subject = '', title = '' }, errand) => errand.leadTo(() => shareAction({ message, subject, title })),
  ),

  signatureRequest: reading({ formName: isText }, async ({ formName }, errand) => {
    if (formName) await createAndNavigateToSignatureRequest(formName, { errand });
  }),

  toast: reading(
    { message: isText, duration: isNumber, action: isToastAction, ensureDismissable: isFlag },
    ({ message, duration, action, ensureDismissable }) => {
      if (message !== undefined) inBackground(displayToastAsync({ message, duration, action, ensureDismissable }));
    },
  ),

  /** Its required version has done its work: older apps were sent to the update prompt. */
  updateApp: () => {},

  userLogout: userInitiatedLogout,

  visitLongitudinalJourneyStepOrSection: reading(
    { stepKey: isText, sectionKey: isText, sectionCompletion: isFlag, executeNextAction: isFlag },
    visitJourney,
  ),

  webBrowser: reading({ url: isText }, async ({ url }, errand) => {
    if (url) await errand.leadTo(() => inBackground(openURL(url)));
  }),
};

async function confirmAccountDeletion(): Promise<void> {
  const isConfirmed = await new Promise<boolean>((resolve) =>
    showAlert({
      title: 'Request Account Deletion',
      message: 'Are you sure you want to request your account to be deleted?',
      buttons: [
        { text: 'Cancel', style: 'cancel', onPress: () => resolve(false) },
        { text: 'Confirm', onPress: () => resolve(true) },
      ],
    }),
  );
  if (!isConfirmed) throw new ActionDeclinedError();
}

function alertButton({ label, action }: Record<string, unknown>): AlertButton {
  return { text: isText(label) ? label : '', onPress: () => void (action && executeAction(action)) };
}

interface FlagControlled {
  featureFlag?: BooleanFeatureFlag;
  flagEnabledAction?: unknown;
  flagDisabledAction?: unknown;
}

async function runByFlag({ featureFlag, ...actions }: FlagControlled, errand: Errand): Promise<void> {
  if (!featureFlag) {
    trackError('Invalid featureFlag provided in payload for flagControlled action.');
    return;
  }
  const choice = (await getBooleanFeatureVariant(featureFlag)) ? 'flagEnabledAction' : 'flagDisabledAction';
  if (actions[choice]) await executeAction(actions[choice], { errand });
  else trackError(`No ${choice} provided for flagControlled action.`);
}

interface JourneyVisit {
  stepKey?: string;
  sectionKey?: string;
  /** The whole section is done with this step. */
  sectionCompletion?: boolean;
  executeNextAction?: boolean;
}

async function visitJourney(
  { stepKey, sectionKey, sectionCompletion, executeNextAction }: JourneyVisit,
  errand: Errand,
): Promise<void> {
  if (!stepKey || !sectionKey) return;
  const { result } = sectionCompletion
    ? await longitudinalJourneyService.visitSection({ stepKey, sectionKey })
    : await longitudinalJourneyService.visitStep(stepKey);
  if (!result) throw new Error('The answer to a visit holds no journey.');
  const next = executeNextAction && getNextActionInSequence(result.value, sectionKey);
  if (isDataDrivenAction(next)) await executeAction(next, { errand });
}

function showModal(payload: unknown): void {
  const { type, deferWhileOnRoutes } = isRecord(payload) ? payload : {};
  const request = readModalRequest(type, payload);
  if (!request) trackError('Invalid modal provided in payload for modal action.', { type });
  else if (request.type === 'moodTracker' && isTextList(deferWhileOnRoutes) && deferWhileOnRoutes.length > 0) {
    modalService.queueModal(request, deferWhileOnRoutes);
  } else inBackground(displayModalAsync(request));
}

function inBackground(work: Promise<unknown>): void {
  work.catch(trackError);
}
