import { useNavigation } from '@react-navigation/native';

import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { useAppRoute } from '#/navigation/useAppRoute';

import emailPicture from '../../img/email.png';

export function ForgotPasswordSuccessInterstitial() {
  const { email } = useAppRoute<{ email?: string }>().params;
  const { navigate } = useNavigation();
  return (
    <ConfirmationInterstitial
      testID="ForgotPasswordSuccessInterstitial"
      enableBackButton
      headerImage={emailPicture}
      titleText="Email sent!"
      bodyText={`We sent your password reset code to ${email}. Press continue to reset your password.`}
      primaryButtonText="Continue"
      primaryButtonOnPress={() => navigate('ResetPassword', { email })}
    />
  );
}
