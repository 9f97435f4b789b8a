import { registerRootComponent } from 'expo';

import { trackError } from '#/analytics/errors';
import { removeKeptAnswers } from '#/platform/leftovers';

import { preloadFirstScreen } from './screens/preloading';

import Root from './App';
import { appLifecycleService } from './lifecycle/appLifecycleService';

export function runApp(): void {
  preloadFirstScreen();
  forgetAnswers();
  void appLifecycleService.askAhead();
  registerRootComponent(Root);
}

/** Before anything is asked. */
function forgetAnswers(): void {
  try {
    removeKeptAnswers();
  } catch (error) {
    trackError(error);
  }
}
