import { registerRootComponent } from 'expo';

import { preloadFirstScreen } from './screens/preloading';

import Root from './App';
import { appLifecycleService } from './lifecycle/appLifecycleService';

export function runApp(): void {
  preloadFirstScreen();
  void appLifecycleService.askAhead();
  registerRootComponent(Root);
}
