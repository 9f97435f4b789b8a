import { CommonActions } from '@react-navigation/native';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { AheadRead } from '#/base/api/aheadRead';
import { apiClient } from '#/base/api/apiClient';
import { isInternetConnectionGood } from '#/base/signals';
import { navigationService } from '#/navigation/navigationService';

import { preloadRoute } from '../screens/preloading';
import { showConnectionError } from '../lifecycle/connectionError';

/** What the backend says about this build. */
interface AppGuardCheckResult {
  /** False: the build must be updated. */
  checkPassed?: boolean;
  minimumVersion?: string;
  header?: string;
  subHeader?: string;
  buttonText?: string;
}

const MINIMUM_VERSION_PATH = '/app-guard/minimum-version';

class AppGuardService {
  /** Start-up asks ahead for it. */
  readonly minimumVersion = new AheadRead(() => this.fetchAppGuardCheck(MINIMUM_VERSION_PATH));

  /**
   * Whether this build may still be used. When the answer is false, the user already sees why. A server that can't be
   * reached never blocks the app.
   */
  async checkMinimumVersion(): Promise<boolean> {
    if ((await isInternetConnectionGood()) === false) {
      await showConnectionError();
      return false;
    }
    const { checkResult } = await this.minimumVersion.get();
    if (!checkResult) {
      trackError(
        '[checkMinimumVersion] Minimum version check result is undefined and / or fetch failed, skipping version check',
      );
      return true;
    }
    const { checkPassed, minimumVersion, header, subHeader, buttonText } = checkResult;
    if (checkPassed !== false) {
      if (checkPassed && !minimumVersion) {
        trackError('[checkMinimumVersion] Minimum version was undefined, skipping version check', { minimumVersion });
      }
      return true;
    }
    const message = '[checkMinimumVersion] Version check did not pass, user must update';
    addSentryBreadcrumb({ message, data: { minimumVersion } });
    const params = { minimumVersion, header, subHeader, buttonText };
    await preloadRoute('AppUpdateRequiredPrompt');
    await navigationService.dispatchWithAction(
      CommonActions.reset({ index: 0, routes: [{ name: 'AppUpdateRequiredPrompt', params }] }),
    );
    return false;
  }

  async fetchAppGuardCheck(path: string): Promise<{ checkResult?: AppGuardCheckResult; fetchFailed: boolean }> {
    try {
      const { data } = await apiClient.get<AppGuardCheckResult>(path);
      addSentryBreadcrumb({ message: `[AppGuardService] Fetched check result from ${path}` });
      return { checkResult: data, fetchFailed: false };
    } catch {
      addSentryBreadcrumb({ level: 'warning', message: `[AppGuardService] No check result from ${path}` });
      return { fetchFailed: true };
    }
  }
}

export const appGuardService = new AppGuardService();

