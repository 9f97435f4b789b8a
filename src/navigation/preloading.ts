import { preloadScreen } from './lazyScreen';
import { BOTTOM_TAB_SCREENS, ROOT_SCREENS } from './routes';

/** The app opens with this one. */
export function preloadFirstScreen(): void {
  void preloadScreen(ROOT_SCREENS.AuthLoading.load);
}

/** Most people are at Home once start-up has found out who they are. */
export function preloadHome(): void {
  void preloadScreen(ROOT_SCREENS.BottomTabNavigator.load);
  void preloadScreen(BOTTOM_TAB_SCREENS.Home.load);
}
