import { StackActions } from '@react-navigation/native';

import { ConfirmationInterstitial, type ConfirmationInterstitialProps } from '#/design/interstitial/ConfirmationInterstitial';
import { navigationService } from '#/navigation/navigationService';

import denied from '../../img/icon-denied.png';
import timedOut from '../../img/icon-timedOut.png';
import unknownError from '../../img/icon-unknownError.png';

/** The portal is still open below, with the hospital that was chosen. */
function tryAgain() {
  const goBack = StackActions.popTo('SmartAuthWebview', { resetAuth: true }, { merge: true });
  void navigationService.dispatchWithAction(goBack);
}

/** A screen for a connection that didn't come about. */
export function createSmartAuthTryAgain(
  headerImage: ConfirmationInterstitialProps['headerImage'],
  titleText: string,
  bodyText: string,
  testID: string,
) {
  return function SmartAuthTryAgain() {
    return (
      <ConfirmationInterstitial
        testID={testID}
        headerImage={headerImage}
        titleText={titleText}
        bodyText={bodyText}
        enableCloseButton
        primaryButtonText="Try Again"
        primaryButtonOnPress={tryAgain}
        secondaryButtonText="Exit"
        secondaryButtonOnPress={() => void navigationService.resetToHome()}
      />
    );
  };
}

export const SmartAuthDenied = createSmartAuthTryAgain(
  denied,
  'Access denied',
  'You denied Zorvane access to your medical records from your selected institution.',
  'SmartAuthDenied',
);

export const SmartAuthTimedOut = createSmartAuthTryAgain(
  timedOut,
  'Session timed out',
  'Sign back in to try again.',
  'SmartAuthTimedOut',
);

export const SmartAuthUnknownError = createSmartAuthTryAgain(
  unknownError,
  'Unknown error',
  'An error occurred when attempting to connect your medical records.',
  'SmartAuthUnknownError',
);
