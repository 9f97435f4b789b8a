import { CommonActions } from '@react-navigation/native';
import isGreater from 'semver/functions/gt';

import { logEvent } from '#/analytics/events';
import { getAppVersion } from '#/base/appVersion';

import { navigationService } from './navigationService';

/** Whether the installed version is too old for something that needs a version greater than the given one. */
export function isUpdateNecessary(requiresVersionGt: string): boolean {
  return !isGreater(getAppVersion(), requiresVersionGt);
}

/** Opens the update prompt over the present screen. */
export async function navigateToUpdateScreen(requiresVersionGt: string, forceUserToUpdate = false): Promise<void> {
  logEvent('auto-appUpdateRequiredPromptOpened', { requiresVersionGt });
  await navigationService.dispatchWithAction(
    CommonActions.navigate('AppUpdateRequiredPrompt', { forceUserToUpdate }),
  );
}
