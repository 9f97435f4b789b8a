import { useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { PressableText } from '#/design/buttons/PressableText';
import { COLORS } from '#/design/tokens/colors';
import { useUserProfile } from '#/user/useUserProfile';

export function ChangePasswordPressableText() {
  const { navigate } = useNavigation();
  const { email } = useUserProfile();

  function press() {
    Keyboard.dismiss();
    logAnalyticsEvent('Click', { feature_name: 'PersonalInfo', component_name: 'Summary', button_name: 'change password' });
    navigate('ChangePassword', { email });
  }

  return (
    <PressableText testID="change-password-pressable-text" textStyle={{ color: COLORS.ZRV_ORANGE }} onPress={press}>
      Change password
    </PressableText>
  );
}
