import { CommonActions } from '@react-navigation/native';

import { navigationService } from '#/navigation/navigationService';

/** Opens the offline screen, or returns to it: it is never stacked twice. */
export function showConnectionError(): Promise<void> {
  return navigationService.dispatchWithAction(CommonActions.navigate('ConnectionErrorInterstitial'));
}
