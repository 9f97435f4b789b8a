import { trackError } from '#/analytics/errors';
import type { ActionPayloads } from '#/app/actions/actionPayloads';

import type { RouteName, RouteParams } from '../routeTypes';

/**
 * An app action is a small command that the server defines and the app carries out (`executeAction`). It arrives in
 * cards, buttons, pushes, links, questionnaire results and the per-user bundle. A payload is the server's word until the
 * engine has looked at it.
 */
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

/** A button that the server describes. Every kind may have a `title`, an `action` and a `trackingTag`. */
export interface ActionButtonData {
  buttonType: string;
  [field: string]: unknown;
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

/** All kinds there are: an action of a kind missing here would ask people to update their app. */
const ACTION_KINDS: Record<ActionKind, true> = {
  acceptedAnswersVote: true,
  actionableEvent: true,
  alert: true,
  amplitudeUserProperty: true,
  analyticsEvent: true,
  bookmark: true,
  dismissModal: true,
  email: true,
  enablePushNotifications: true,
  flagControlled: true,
  marketingEvent: true,
  marketingUserDetail: true,
  modal: true,
  navigate: true,
  navigateBack: true,
  navigatePush: true,
  patientProperty: true,
  rateApp: true,
  refetchQueries: true,
  reloadAppActions: true,
  resetToHome: true,
  share: true,
  signatureRequest: true,
  toast: true,
  updateApp: true,
  userLogout: true,
  visitLongitudinalJourneyStepOrSection: true,
  webBrowser: true,
};

const COMMON_ACTION_TYPES: readonly unknown[] = ['GO_BACK', 'NAVIGATE', 'RESET', 'SET_PARAMS'];
const STACK_ACTION_TYPES: readonly unknown[] = ['REPLACE', 'PUSH', 'POP', 'POP_TO_TOP'];

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function isDataDrivenSingleAction(value: unknown): value is DataDrivenSingleAction {
  if (!isRecord(value) || typeof value.type !== 'string') return false;
  if (Object.hasOwn(ACTION_KINDS, value.type)) return true;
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
