import { CommonActions } from '@react-navigation/native';

import { navigationService } from '#/navigation/navigationService';
import { preloadRoute } from '../screens/preloading';

/** Opens the offline screen, or returns to it: it is never stacked twice. */
export async function showConnectionError(): Promise<void> {
  await preloadRoute('ConnectionErrorInterstitial');
  await navigationService.dispatchWithAction(CommonActions.navigate('ConnectionErrorInterstitial'));
}
