import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { PressableText } from '#/design/buttons/PressableText';
import { SignOutDoorIcon } from '#/design/icons/SignOutDoorIcon';
import { HeaderTitle } from '#/design/page/HeaderTitle';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, HeadlineSmall } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';

import { AuthenticationButton } from './entry/AuthenticationButton';

const ANALYTICS = { featureName: 'Authentication', componentName: 'SignedOut', trackVisibility: true };

/** Where somebody finds themselves after a logout on a phone that knows one-time codes. */
export function AuthenticationSignout() {
  const { navigate } = useNavigation();
  return (
    <StandardPage testID="AuthenticationSignoutScreen" analyticsInfo={ANALYTICS} contentContainerStyle={styles.page}>
      <HeaderTitle />
      <View style={styles.content}>
        <SignOutDoorIcon />
        <HeadlineSmall style={styles.centred}>You are signed out</HeadlineSmall>
        <BodyLarge style={styles.centred}>Request a one-time code to regain access</BodyLarge>
        <AuthenticationButton
          authType="magicAuth"
          interfaceType="sign-in"
          label="Sign in with code"
          analytics={ANALYTICS}
          onPress={() => navigate('EmailCodeAuthentication')}
        />
        <PressableText
          testID="MoreSignInOptions"
          containerStyle={styles.link}
          onPress={() => void navigationService.navigateWithAction('AuthenticationLogin')}
        >
          More sign-in options
        </PressableText>
      </View>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  content: { flexGrow: 1, justifyContent: 'center', gap: 16 },
  centred: { textAlign: 'center' },
  link: { alignSelf: 'center', paddingVertical: 12 },
});
