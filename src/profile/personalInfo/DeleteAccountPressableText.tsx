import { useNavigation } from '@react-navigation/native';

import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { PressableText } from '#/design/buttons/PressableText';
import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { usePageSave } from '#/design/page/usePageSave';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';
import { showAlert } from '#/platform/alerts';
import { buildSettings } from '#/platform/buildSettings';

/** Asks our team to delete the account. Until they have done so, nothing changes. */
export function DeleteAccountPressableText() {
  const { isRequesting, requestDeletion } = useDeletionRequest();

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
        { text: 'Confirm', style: 'destructive', onPress: requestDeletion },
      ],
    });
  }

  if (isRequesting) return <LegacyLoading />;
  return (
    <PressableText testID="delete-account-pressable-text" textStyle={{ color: COLORS.DARK_RED }} onPress={press}>
      Request to delete account
    </PressableText>
  );
}

/** The page can be left meanwhile: people hear of it where they are. */
function useDeletionRequest() {
  const { goBack } = useNavigation();
  const { displayToast } = useToast();
  const { isSaving, saveAndGoOn } = usePageSave({
    showFailure: () =>
      showAlert({
        title: 'Error',
        message: 'An unexpected error occurred. Please try again.',
        buttons: [{ text: 'Ok' }],
      }),
    failure: 'Your request could not be sent.',
  });

  async function send() {
    logEvent('user-requestedAccountDeletion');
    await recordActionableEvent('deleteAccount');
    displayToast({ message: confirmation(), duration: Infinity });
  }
  return { isRequesting: isSaving, requestDeletion: () => void saveAndGoOn(send, goBack) };
}

const confirmation = () =>
  [
    'Your account deletion request has been received. We will get back to you as soon as possible to confirm your request.',
    `If this was an error or to cancel your request, email our team at ${buildSettings.RN_CLINICAL_SPECIALISTS_EMAIL}`,
  ].join('\n\n');
