import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { navigationService } from '#/navigation/navigationService';

import success from '../../img/icon-success.png';

export function SmartAuthSuccess() {
  return (
    <ConfirmationInterstitial
      testID="SmartAuthSuccess"
      headerImage={success}
      titleText="Records synced"
      bodyText="You have successfully connected your medical records from your selected institution."
      enableCloseButton
      primaryButtonText="Continue"
      primaryButtonOnPress={() => void navigationService.resetToHome()}
    />
  );
}
