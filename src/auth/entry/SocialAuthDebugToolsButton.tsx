/*
 * Shows a button that opens the debug tools for social sign-in, and renders nothing unless the
 * build switch is on.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { enableSocialAuthDebugTools } from '#/internal/buildSwitches';

export function SocialAuthDebugToolsButton() {
  const { navigate } = useNavigation();
  // Stands after useNavigation so that the hook runs on each render, whichever way the switch is
  // set.
  if (!enableSocialAuthDebugTools) return null;
  return (
    <View style={styles.row}>
      <MaterialCommunityIcon name="hammer-screwdriver" size={20} />
      <PrimaryButton styleVariant="outlined" onPress={() => navigate('SocialAuthenticationDebugTools')}>
        Social Auth Debug Tools
      </PrimaryButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, marginBottom: 16 },
});
