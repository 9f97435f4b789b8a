import { registerRootComponent } from 'expo';

import Root from '#/app/App';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { preloadFirstScreen } from '#/navigation/preloading';

preloadFirstScreen();
void appLifecycleService.askAhead();
registerRootComponent(Root);
