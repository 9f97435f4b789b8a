import { trackError } from '#/analytics/errors';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import type { BooleanFeatureFlag } from '#/base/flags/flagKeys';
import type { BookmarkType } from '#/content/bookmarks/bookmarksService';
import type { ActionButtonData } from '#/content/static/ActionButton';
import type { ModalRequest } from '#/design/modal/modalService';
import type { ToastRequest } from '#/design/toast/toastService';

import type { EmailOptions } from '../email';
import type { RouteName, RouteParams } from '../routeTypes';

/**
 * An app action is a small command that the server defines and the app carries out (`executeAction`). It arrives in
 * cards, buttons, pushes, links, questionnaire results and the per-user bundle. Here is what each kind may carry; a
 * payload is the server's word until the engine has looked at it.
 */
export interface ActionPayloads {
  acceptedAnswersVote: { reactionId?: string; voteType?: string };
  actionableEvent: { eventName?: string; eventData?: Record<string, unknown>; skipQueue?: boolean };
  alert: { title?: string; message?: string; buttons?: { label?: string; action?: DataDrivenAction }[] };
  amplitudeUserProperty: { key?: string; value?: unknown };
  analyticsEvent: {
    eventName?: string;
    eventData?: Record<string, unknown>;
    amplitude?: boolean;
    iterable?: boolean;
  };
  bookmark: {
    bookmarkObj?: Record<string, unknown>;
    bookmarkType?: BookmarkType;
    analyticsInfo?: AnalyticsInfo;
  };
  dismissModal: { type?: ModalRequest['type'] };
  email: { emailOptions?: EmailOptions };
  enablePushNotifications: object;
  flagControlled: {
    featureFlag?: BooleanFeatureFlag;
    flagEnabledAction?: DataDrivenAction;
    flagDisabledAction?: DataDrivenAction;
  };
  marketingEvent: { eventName?: string };
  marketingUserDetail: Record<string, unknown>;
  modal: {
    type?: ModalRequest['type'];
    userMedicationId?: number | string;
    deferWhileOnRoutes?: RouteName[];
    agentName?: string;
    multiAgentName?: string;
    responseId?: string | number;
    emailOptions?: EmailOptions;
    scrollToEndOnly?: boolean;
  };
  navigate: LegacyV4Action | NavigationLibraryAction;
  navigateBack: object;
  navigatePush: LegacyV4Action | NavigationLibraryAction;
  patientProperty: { hormoneStatus?: unknown; her2Status?: unknown; pik3caStatus?: unknown };
  rateApp: object;
  refetchQueries: { queryKeys?: unknown[]; pollingRefetch?: { interval?: number; duration?: number } };
  reloadAppActions: object;
  resetToHome: { additionalScreens?: { name: RouteName; params?: RouteParams }[] };
  share: { message?: string; subject?: string; title?: string };
  signatureRequest: { formName?: string };
  toast: Partial<Exclude<ToastRequest, string>>;
  updateApp: object;
  userLogout: object;
  visitLongitudinalJourneyStepOrSection: {
    stepKey?: string;
    sectionKey?: string;
    sectionCompletion?: boolean;
    executeNextAction?: boolean;
  };
  webBrowser: { url?: string };
}

export type ActionKind = keyof ActionPayloads;

/** One command. `params` may stand in every payload: whoever runs the action can add to them. */
export type DataDrivenSingleAction<Kind extends ActionKind = ActionKind> = {
  [K in Kind]: {
    type: K;
    payload?: ActionPayloads[K] & { params?: RouteParams };
    /** The app must be newer than this version ("5.10.0"); an older one asks for an update instead. */
    requiresVersionGt?: string;
  };
}[Kind];

/** One command, or several that run in order. */
export type DataDrivenAction = DataDrivenSingleAction | DataDrivenSingleAction[];

export interface ActionWrappedDataDrivenSingleAction {
  action: DataDrivenSingleAction;
}

/** What most "navigate" actions carry. */
export interface LegacyV4Action {
  routeName: RouteName;
  params?: RouteParams;
}

/** A command in the navigation kit's own words, such as `CommonActions.goBack()`. */
export interface NavigationLibraryAction {
  type: 'GO_BACK' | 'NAVIGATE' | 'RESET' | 'SET_PARAMS' | 'REPLACE' | 'PUSH' | 'POP' | 'POP_TO_TOP';
  payload?: object;
  routeName?: undefined;
  params?: undefined;
}

/** The server's bundle of actions and marks for the signed-in user. */
export interface AppActionsPayload {
  /** Runs once the user has been routed in. */
  postAuthenticationAction?: DataDrivenAction;
  namedActions?: {
    /** Opens the diagnosis questionnaire, named by `questionnaireName` of its parameters. */
    sidebarDiagnosis?: DataDrivenSingleAction<'navigate'>;
    personalizationCenterDiagnosticQuestionnaire?: {
      finishedDiagnosticFlow?: boolean;
      questionnaireButtonProperties?: { label?: string; description?: string; action?: DataDrivenAction };
    };
  };
  statusFlags?: { finishedDiagnosticQuestionnaire?: boolean; [name: string]: boolean | undefined };
  genomicIntro?: ActionButtonData;
  /** Lists of buttons that static content finds by their path. */
  [member: string]: unknown;
}

const ACTION_KINDS: readonly string[] = [
  'acceptedAnswersVote',
  'actionableEvent',
  'alert',
  'amplitudeUserProperty',
  'analyticsEvent',
  'bookmark',
  'dismissModal',
  'email',
  'enablePushNotifications',
  'flagControlled',
  'marketingEvent',
  'marketingUserDetail',
  'modal',
  'navigate',
  'navigateBack',
  'navigatePush',
  'patientProperty',
  'rateApp',
  'refetchQueries',
  'reloadAppActions',
  'resetToHome',
  'share',
  'signatureRequest',
  'toast',
  'updateApp',
  'userLogout',
  'visitLongitudinalJourneyStepOrSection',
  'webBrowser',
] satisfies ActionKind[];

const COMMON_ACTION_TYPES: readonly unknown[] = ['GO_BACK', 'NAVIGATE', 'RESET', 'SET_PARAMS'];
const STACK_ACTION_TYPES: readonly unknown[] = ['REPLACE', 'PUSH', 'POP', 'POP_TO_TOP'];

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function isDataDrivenSingleAction(value: unknown): value is DataDrivenSingleAction {
  if (!isRecord(value) || typeof value.type !== 'string') return false;
  if (ACTION_KINDS.includes(value.type)) return true;
  if (!isNavigationLibraryAction(value)) {
    trackError(`isDataDrivenSingleAction found invalid action type: ${value.type}`, value, {
      reportToAmplitude: false,
    });
  }
  return false;
}

export function isDataDrivenAction(value: unknown): value is DataDrivenAction {
  return Array.isArray(value) ? value.every(isDataDrivenSingleAction) : isDataDrivenSingleAction(value);
}

export function isActionWrappedDataDrivenSingleAction(value: unknown): value is ActionWrappedDataDrivenSingleAction {
  return isRecord(value) && isDataDrivenSingleAction(value.action);
}

/** Whether an action takes the user somewhere, so that routing has nothing left to do. */
export function isNavigationAction(value: unknown): value is DataDrivenSingleAction<'navigate' | 'updateApp'> {
  return isRecord(value) && (value.type === 'navigate' || value.type === 'updateApp');
}

export function isAppActionsPayload(value: unknown): value is AppActionsPayload {
  return typeof value === 'object' && value !== null;
}

export function isCommonAction(value: unknown): value is NavigationLibraryAction {
  return isRecord(value) && COMMON_ACTION_TYPES.includes(value.type);
}

export function isStackAction(value: unknown): value is NavigationLibraryAction {
  return isRecord(value) && STACK_ACTION_TYPES.includes(value.type);
}

export function isLegacyV4Action(value: unknown): value is LegacyV4Action {
  return isRecord(value) && typeof value.routeName === 'string';
}

export function isNavigationLibraryAction(value: unknown): value is NavigationLibraryAction | LegacyV4Action {
  return isCommonAction(value) || isStackAction(value) || isLegacyV4Action(value);
}

export function ensureArray<T>(value: T | T[]): T[] {
  return Array.isArray(value) ? value : [value];
}
