import '#/platform/lazyStyles.web';

import { registerRootComponent } from 'expo';

import Root from '#/app/App';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { preloadFirstScreen } from '#/navigation/preloading';

preloadFirstScreen();
appLifecycleService.askAhead();
// The answers come in first: with all of them there, the first frame is Home.
setTimeout(() => registerRootComponent(Root));
