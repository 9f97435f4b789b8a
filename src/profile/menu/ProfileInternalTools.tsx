import { StyleSheet, View } from 'react-native';

import { getAppVersion } from '#/base/appVersion';
import { ICON_KEY_TO_SVG_PATH } from '#/design/icons/IconByKey';
import { getScaledSize } from '#/design/tokens/spacing';
import { BodyMedium } from '#/design/typography';
import { InternalTools } from '#/internal/internalTools';
import { buildSettings } from '#/platform/buildSettings';
import { deviceInfo } from '#/platform/deviceInfo';
import { useUserProfile } from '#/user/useUserProfile';

import { MenuSection } from './MenuSection';
import type { ProfileMenuItem } from './profileMenu';

/** For staff: the way to the internal tools, and what somebody who looks into a problem asks for first. */
export default function ProfileInternalTools() {
  return (
    <InternalTools>
      <MenuSection section={[internalToolsItem()]} testID="MenuSection-InternalTools" />
      <Details />
    </InternalTools>
  );
}

function internalToolsItem(): ProfileMenuItem {
  return {
    testID: 'MenuItem-InternalTools',
    type: 'basic',
    iconLeft: ICON_KEY_TO_SVG_PATH.developer_mode,
    label: 'Internal Tools',
    onPressAction: { type: 'navigate', requiresVersionGt: '0.0.0', payload: { routeName: 'DebugInternalTools' } },
  };
}

function Details() {
  const { id } = useUserProfile();
  const details = {
    'User ID': id,
    'Font Scale': deviceInfo.fontScale.toFixed(2),
    'Capped Font Scale': getScaledSize().toFixed(2),
    URL: buildSettings.zorvixApiUrl,
    'App Version': getAppVersion(),
  };
  return (
    <View style={styles.details}>
      {Object.entries(details).map(([label, value]) => (
        <BodyMedium key={label}>
          <BodyMedium style={styles.label}>{`${label}: `}</BodyMedium>
          {value}
        </BodyMedium>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // In line with the labels of the menu.
  details: { marginLeft: 40, marginBottom: 8 },
  label: { fontWeight: '500' },
});
