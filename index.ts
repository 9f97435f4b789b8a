import { registerRootComponent } from 'expo';

import App from '#/app/App';
import { preloadFirstScreen } from '#/navigation/preloading';

preloadFirstScreen();
registerRootComponent(App);
