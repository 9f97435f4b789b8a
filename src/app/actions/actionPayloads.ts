import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import type { BooleanFeatureFlag } from '#/base/flags/flagKeys';
import type { BookmarkType } from '#/content/bookmarks/bookmarksService';
import type { ModalRequest } from '#/design/modal/modalService';
import type { ToastRequest } from '#/design/toast/toastService';
import type { DataDrivenAction, LegacyV4Action, NavigationLibraryAction } from '#/navigation/actions/dataDrivenAction';
import type { EmailOptions } from '#/navigation/email';
import type { RouteName, RouteParams } from '#/navigation/routeTypes';

/** What each kind of app action may carry. The kinds themselves are the keys. */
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
  modal: ModalRequest & { deferWhileOnRoutes?: RouteName[] };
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
