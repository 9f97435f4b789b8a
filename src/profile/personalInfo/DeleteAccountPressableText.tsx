import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { PressableText } from '#/design/buttons/PressableText';
import { useAppLoading } from '#/design/feedback/appLoading';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';
import { showAlert } from '#/platform/alerts';
import { buildSettings } from '#/platform/buildSettings';

/** Asks our team to delete the account. Until they have done so, nothing changes. */
export function DeleteAccountPressableText() {
  const requestDeletion = useDeletionRequest();

  function press() {
    logAnalyticsEvent('Click', {
      feature_name: 'PersonalInfo',
      component_name: 'Summary',
      button_name: 'request to delete account',
    });
    showAlert({
      title: 'Request Account Deletion',
      message: 'Are you sure you want to request your account to be deleted?',
      buttons: [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Confirm', style: 'destructive', onPress: () => void requestDeletion() },
      ],
    });
  }

  return (
    <PressableText testID="delete-account-pressable-text" textStyle={{ color: COLORS.DARK_RED }} onPress={press}>
      Request to delete account
    </PressableText>
  );
}

function useDeletionRequest() {
  const { goBack, isFocused } = useNavigation();
  const { setAppLoading } = useAppLoading();
  const { displayToast } = useToast();

  return async function requestDeletion(): Promise<void> {
    setAppLoading(true);
    logEvent('user-requestedAccountDeletion');
    try {
      await recordActionableEvent('deleteAccount');
      displayToast({ message: confirmation(), duration: Infinity });
      if (isFocused()) goBack();
    } catch (error) {
      trackError(error);
      showAlert({
        title: 'Error',
        message: 'An unexpected error occurred. Please try again.',
        buttons: [{ text: 'Ok' }],
      });
    } finally {
      setAppLoading(false);
    }
  };
}

const confirmation = () =>
  [
    'Your account deletion request has been received. We will get back to you as soon as possible to confirm your request.',
    `If this was an error or to cancel your request, email our team at ${buildSettings.RN_CLINICAL_SPECIALISTS_EMAIL}`,
  ].join('\n\n');
