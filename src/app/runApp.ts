import { registerRootComponent } from 'expo';

import { trackError } from '#/analytics/errors';
import { removeKeptAnswers } from '#/platform/leftovers';

import { preloadFirstScreen } from './screens/preloading';

// A phone loads other modules when they are first used. These have to be there before anything is drawn: the phone's own
// picture would go with the first view, the start waits for what monitors it, and the others measure it.
import '#/analytics/performance';
import '#/navigation/navigationService';
import '#/platform/bootSplash';
import './lifecycle/afterHideSplashScreen';
import './lifecycle/finishMeasuringFirstRun';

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
