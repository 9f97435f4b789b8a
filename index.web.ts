import '#/app/storage/readAhead.web';
import '#/platform/lazyStyles.web';

import { registerRootComponent } from 'expo';

import Root from '#/app/App';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { fulfillWithTimeLimit } from '#/app/time';
import { preloadFirstScreen } from '#/navigation/preloading';

const PATIENCE_MS = 30;

preloadFirstScreen();
// With all answers there, the first frame is Home. Most often they have come while the code ran, and only have to be read.
const answers = appLifecycleService.askAhead();
void fulfillWithTimeLimit(PATIENCE_MS, answers, undefined).then(() => registerRootComponent(Root));
