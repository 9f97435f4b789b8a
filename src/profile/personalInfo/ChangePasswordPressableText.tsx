import { useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { PressableText } from '#/design/buttons/PressableText';
import { confirmDiscardChanges } from '#/design/dialogs';
import { COLORS } from '#/design/tokens/colors';
import { useUserProfile } from '#/user/useUserProfile';

interface Props {
  showConfirmDiscardChanges: boolean;
  onDiscardChanges: () => void;
}

export function ChangePasswordPressableText({ showConfirmDiscardChanges, onDiscardChanges }: Props) {
  const { navigate } = useNavigation();
  const { email } = useUserProfile();
  const openPage = () => navigate('ChangePassword', { email });

  function discardAndOpen() {
    onDiscardChanges();
    openPage();
  }

  function press() {
    Keyboard.dismiss();
    logAnalyticsEvent('Click', { feature_name: 'PersonalInfo', component_name: 'Summary', button_name: 'change password' });
    confirmDiscardChanges(showConfirmDiscardChanges, { onPressOk: discardAndOpen, onNothingToDiscard: openPage });
  }

  return (
    <PressableText testID="change-password-pressable-text" textStyle={{ color: COLORS.ZRV_ORANGE }} onPress={press}>
      Change password
    </PressableText>
  );
}
