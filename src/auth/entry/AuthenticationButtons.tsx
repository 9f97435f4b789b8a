/*
 * Lists the email button, the social buttons and a link that switches between signing in and
 * registering. The email button leads to another screen, chosen by the email code flag and the
 * interface type. A social button first stores its provider as the pending auth method, then
 * either asks the parent for consent or opens the hosted page directly. The switch only calls the
 * parent's setter, since the parent owns the state.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { useBiometrics } from '#/auth/biometrics/biometrics';
import { useLastRememberedEmail } from '#/base/session/lastRememberedEmail';
import { updatePendingAuthMethod, type AuthType } from '#/base/session/pendingMethods';
import type { SocialLoginProvider } from '#/base/session/types';
import { PressableText } from '#/design/buttons/PressableText';
import { BodyMedium } from '#/design/typography';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';

import { AuthenticationButton } from './AuthenticationButton';
import type { InterfaceType } from './interfaceType';
import { openHostedPage } from './openHostedPage';

/**
 * The auth type picks the look and the hiding flag, while the provider is what gets stored and
 * sent to the hosted page. They differ for Apple, so one cannot stand in for the other. The order
 * here is the order on the screen.
 */
const SOCIAL_BUTTONS: { authType: AuthType; provider: SocialLoginProvider }[] = [
  { authType: 'Google', provider: 'Google' },
  { authType: 'Facebook', provider: 'Facebook' },
  { authType: 'Apple', provider: 'SignInWithApple' },
];

interface AuthenticationButtonsProps {
  /**
   * The policy state has no buttons of this kind, and the type makes the parent rule it out before
   * rendering them.
   */
  interfaceType: Exclude<InterfaceType, 'policy'>;
  analytics: AnalyticsInfo;
  hasEmailCode: boolean;
  hasSocialRegistration: boolean;
  setInterfaceType: (interfaceType: InterfaceType) => void;
  onConsentNeeded: () => void;
}

/** The ways to sign in or to register, and the way to the other of the two. */
export function AuthenticationButtons(props: AuthenticationButtonsProps) {
  const { interfaceType, analytics, hasEmailCode, hasSocialRegistration, setInterfaceType, onConsentNeeded } = props;
  const isRegistration = interfaceType === 'registration';
  const openEmail = useEmailWay(interfaceType, hasEmailCode);

  function startSocialLogin(provider: SocialLoginProvider) {
    // Has to come before the consent question, which closes itself when no method is pending and
    // reads from it which provider to open.
    updatePendingAuthMethod(provider);
    // With all questions answered, a sign-in that finds no account makes one.
    if (isRegistration || new PreRegistrationMmkvCache().isPreRegistrationComplete()) return onConsentNeeded();
    logEvent('user-InitiateSocialLogin', { provider });
    openHostedPage(provider);
  }

  // Signing in leads back to the welcome and not straight to registration, because the questions
  // for a new person begin there. The "as const" keeps each next value a literal that the setter
  // accepts.
  const toggle = isRegistration
    ? { question: 'Already have an account? ', link: 'Sign in', next: 'sign-in' as const }
    : { question: 'New to Zorvane? ', link: 'Get started', next: 'policy' as const };

  return (
    <View>
      <AuthenticationButton
        authType={hasEmailCode ? 'magicAuth' : 'email'}
        interfaceType={interfaceType}
        analytics={analytics}
        onPress={openEmail}
      />
      {isRegistration && !hasSocialRegistration
        ? null
        : SOCIAL_BUTTONS.map(({ authType, provider }) => (
            <AuthenticationButton
              key={authType}
              authType={authType}
              interfaceType={interfaceType}
              analytics={analytics}
              onPress={() => startSocialLogin(provider)}
            />
          ))}
      <View style={styles.toggle}>
        <BodyMedium testID="ToggleAuthStateText">{toggle.question}</BodyMedium>
        <PressableText
          testID="ToggleAuthStateButton"
          onPress={() => {
            logAnalyticsInfoEvent(analytics, 'Click', { button_name: toggle.link.toLowerCase() });
            setInterfaceType(toggle.next);
          }}
        >
          {toggle.link}
        </PressableText>
      </View>
    </View>
  );
}

/**
 * Calls its hooks during render and returns the handler for the press, as hooks cannot be called
 * inside the handler itself.
 */
function useEmailWay(interfaceType: InterfaceType, hasEmailCode: boolean) {
  const { navigate } = useNavigation();
  const lastRememberedEmail = useLastRememberedEmail();
  const { availableBiometryType } = useBiometrics();

  return () => {
    // The code way comes first and serves both interface types, so it passes the type along. It
    // stores no pending method here, unlike the two password ways below.
    if (hasEmailCode) return navigate('EmailCodeAuthentication', { interfaceType });
    if (interfaceType === 'registration') {
      updatePendingAuthMethod('EmailRegistration');
      return navigate('CreateEmailAccount');
    }
    updatePendingAuthMethod('EmailLogin');
    return navigate('EmailLogin', { lastRememberedEmail, availableBiometryType });
  };
}

const styles = StyleSheet.create({
  toggle: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', marginTop: 12 },
});
