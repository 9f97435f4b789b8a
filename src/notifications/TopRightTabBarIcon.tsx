import { StyleSheet, View } from 'react-native';

import { SPACING } from '#/design/tokens/spacing';
import { NotificationsIcon } from '#/notifications/NotificationsIcon';

/** What stands at the right of the Home tab's header. */
export function TopRightTabBarIcon() {
  return (
    <View style={styles.corner}>
      <NotificationsIcon />
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { paddingRight: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
});
