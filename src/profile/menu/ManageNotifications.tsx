import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { permissionsNotGrantedAlert } from '#/design/dialogs';
import { PageHeader } from '#/design/page/PageHeader';
import { StandardPage } from '#/design/page/StandardPage';
import { linkOpener } from '#/platform/linkOpener';

const HOW_TO_DISABLE =
  'To disable all notifications, go to the Zorvane app settings > notifications > toggle all notifications off.';

/** Only the phone can turn the app's notifications off: this shows where. */
export function ManageNotifications() {
  const { goBack } = useNavigation();

  function openSettings() {
    linkOpener.openSettings().catch(trackError);
    goBack();
  }

  function disableAll() {
    logEvent('user-tappedDisableAllNotifications');
    permissionsNotGrantedAlert(HOW_TO_DISABLE, 'Disable All Notifications', openSettings);
  }

  return (
    <StandardPage testID="ManageNotifications" standardBackBehavior>
      <PageHeader title="Manage Notifications" />
      <PrimaryButton fullWidth onPress={disableAll} testID="DisableAllNotificationsButton">
        Disable All Notifications
      </PrimaryButton>
    </StandardPage>
  );
}
