import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { trackPerformanceEvent } from '#/analytics/events';
import { iterableService } from '#/notifications/iterableService';
import type { NotificationData } from '#/notifications/pushData';

import { isAppStateActiveOrPending } from './appStates';

export interface AppLaunchOriginResult {
  /** "unknown" when nobody seems to look at the app. */
  origin: 'launch' | 'notification' | 'unknown';
  notification?: NotificationData | null;
  launchedFromGhostPush?: boolean;
}

export function createLaunchCheckError(message: string): Error {
  const error = new Error(message);
  error.name = 'AppLaunchCheckError';
  return error;
}

/** Finds out whether a push opened the app. */
export class AppLaunchCheckService {
  _launchChecked = false;

  async checkAppLaunchOrigin(): Promise<AppLaunchOriginResult> {
    const startTime = performance.now();
    const result = await this.findOrigin();
    await trackPerformanceEvent('appLaunchSetupStep', performance.now() - startTime, {
      from: result.origin,
      ...(result.origin === 'unknown' && { launchChecked: this._launchChecked }),
    });
    return result;
  }

  private async findOrigin(): Promise<AppLaunchOriginResult> {
    if (this._launchChecked) {
      addSentryBreadcrumb({ level: 'warning', message: 'Unknown duplicate app launch check.' });
      trackError(createLaunchCheckError('Attempted to check launch origin more than twice. Returning unknown.'));
      return { origin: 'unknown', launchedFromGhostPush: false, notification: null };
    }
    const { payload: notification, isGhostPayload: launchedFromGhostPush } = await iterableService.getLastPushPayload();
    if (notification) return { origin: 'notification', notification, launchedFromGhostPush };
    if (isAppStateActiveOrPending()) {
      this._launchChecked = true;
      return { origin: 'launch' };
    }
    addSentryBreadcrumb({
      level: 'warning',
      message: 'App was not active during app launch origin check. Returning unknown.',
      data: { launchedFromGhostPush, notification },
    });
    trackError(
      createLaunchCheckError(
        'Possible untracked launch origin. This user could be stranded. Please check launch conditions.',
      ),
    );
    return { origin: 'unknown' };
  }
}

export const appLaunchCheckService = new AppLaunchCheckService();
