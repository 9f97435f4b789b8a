import { registerRootComponent } from 'expo';

import Root from '#/app/App';
import { appGuardService } from '#/app/appGuard/appGuardService';
import { preloadFirstScreen } from '#/navigation/preloading';

preloadFirstScreen();
appGuardService.askAhead();
registerRootComponent(Root);
