import { trackError } from '#/analytics/errors';

import { displayToastAsync } from '../toast/toastService';

/** For what the app knows of and can't do yet: tells the person, and us. */
export function reportNotAvailable(feature: string): void {
  trackError(`Not available yet: ${feature}`);
  void displayToastAsync('This isn’t available yet.');
}
