import { CommonActions } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import {
  isCommonAction,
  isDataDrivenAction,
  isNavigationLibraryAction,
  type DataDrivenAction,
  type LegacyV4Action,
  type NavigationLibraryAction,
} from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { arePushNotificationsEnabled } from '#/notifications/pushPermission';

export type NextAction = DataDrivenAction | NavigationLibraryAction | LegacyV4Action;

/** How the request screen is opened: its text, and what follows it. */
export type NotificationsPermissionsRequestParams = {
  bodyText?: string;
  enableHeaderBackButton?: boolean;
  /** Runs after the phone's question, whatever the answer. */
  afterEnableNavAction?: NextAction;
  afterCancelNavAction?: NextAction;
};

const REQUEST_SCREEN = 'NotificationsPermissionsRequest';

/** Asks for pushes when they are off, and answers true. When they are on, the next action runs at once. */
export async function notificationsPermissionsCheck(params: NotificationsPermissionsRequestParams): Promise<boolean> {
  if (!(await arePushNotificationsEnabled())) {
    navigateToNotificationsPermissionsRequest(params);
    return true;
  }
  const next = params.afterEnableNavAction;
  if (isDataDrivenAction(next)) await executeAction(next);
  else if (isCommonAction(next)) await navigationService.navigateWithAction(next);
  return false;
}

export function navigateToNotificationsPermissionsRequest(params?: NotificationsPermissionsRequestParams): void {
  void navigationService.dispatchWithAction(CommonActions.navigate(REQUEST_SCREEN, params));
}

/** Goes on from the request screen and takes it out of the stack. */
export async function handleNotificationsPermissionsNextAction(next?: NextAction): Promise<void> {
  if (isDataDrivenAction(next)) {
    await runAndLeave(next);
  } else if (isNavigationLibraryAction(next)) {
    await navigationService.navigateWithAction(next);
    await navigationService.resetWithoutScreen(REQUEST_SCREEN);
  } else {
    await navigationService.dispatchWithAction(CommonActions.goBack());
  }
}

async function runAndLeave(action: DataDrivenAction): Promise<void> {
  try {
    await executeAction(action);
    await navigationService.resetWithoutScreen(REQUEST_SCREEN);
  } catch (originalError) {
    trackError(
      'Error trying to navigate away from Notification Permission Screen',
      { originalError },
      { reportToAmplitude: false },
    );
    await navigationService.resetToHome();
  }
}
