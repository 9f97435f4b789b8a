import { Pressable, StyleSheet } from 'react-native';

import { IconBySvgPath } from '#/design/icons/IconByKey';
import { LabelLarge } from '#/design/typography';
import { runErrand } from '#/navigation/actions/errand';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { navigateToNotificationsPermissionsRequest } from '#/notifications/notificationsPermission';
import { useArePushNotificationsEnabled } from '#/notifications/permissions';

import type { NotificationMenuItem, ProfileMenuItem } from './profileMenu';

/** One row of the profile's menu. */
export function MenuItem({ menuItem }: { menuItem: ProfileMenuItem }) {
  if (menuItem.type === 'notification') return <NotificationItem menuItem={menuItem} />;
  return <MenuRow {...menuItem} onPress={() => void executeAction(menuItem.onPressAction)} />;
}

function NotificationItem({ menuItem }: { menuItem: NotificationMenuItem }) {
  const { enabledLabel, disabledLabel, onPressAction } = menuItem;
  const isAllowed = useArePushNotificationsEnabled();

  const openNotifications = () =>
    isAllowed ? navigationService.navigateWithAction('ManageNotifications') : navigateToNotificationsPermissionsRequest();

  const press = () =>
    runErrand(async (errand) => {
      await executeAction(onPressAction, { errand });
      await errand.leadTo(openNotifications);
    });

  return <MenuRow {...menuItem} label={isAllowed ? enabledLabel : disabledLabel} onPress={() => void press()} />;
}

interface MenuRowProps extends Pick<ProfileMenuItem, 'testID' | 'iconLeft' | 'iconRight'> {
  label: string;
  onPress: () => void;
}

function MenuRow({ testID, iconLeft, iconRight, label, onPress }: MenuRowProps) {
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <IconBySvgPath svgPath={iconLeft} />
      <LabelLarge emphasis="medium" style={styles.label}>
        {label}
      </LabelLarge>
      {iconRight ? <IconBySvgPath svgPath={iconRight} /> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingVertical: 12 },
  pressed: { opacity: 0.5 },
  label: { flex: 1, marginHorizontal: 16 },
});
