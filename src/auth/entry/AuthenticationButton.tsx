/*
 * Draws a single button for one auth type and reports its press, while the caller decides what the
 * press does. The auth type and the interface type together select the hiding flag, the label and
 * the test id; colours and icon come from a fixed table. On the routes that serve as sign-in
 * pages, a press also clears the stored pre-registration answers before the caller's handler runs.
 * The button is disabled while the app is loading.
 */
import { useRoute } from '@react-navigation/native';
import { Image, StyleSheet, TouchableOpacity } from 'react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import type { AuthType } from '#/base/session/pendingMethods';
import { mmkvService } from '#/base/storage/mmkvService';
import { useAppLoading } from '#/design/feedback/appLoading';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import googleLogo from '../../img/logo-google.png';
import { flagForAuthAndInterfaceType, isInherentlyHidden, type InterfaceType } from './interfaceType';

interface ButtonLook {
  /** Also the first part of its test ids. */
  name: string;
  registrationLabel: string;
  loginLabel: string;
  /** The theme's primary colour unless given. */
  fill?: string;
  labelColor: string;
  glyph?: 'facebook' | 'apple' | 'email';
}

/**
 * Built while the module loads, before the line that declares socialLook is reached. That works
 * because function declarations are hoisted; as a const arrow function it would throw here.
 */
const LOOKS: Record<AuthType, ButtonLook> = {
  Google: socialLook('Google', { fill: 'white', labelColor: 'black' }),
  Facebook: socialLook('Facebook', { fill: '#1877F2', labelColor: 'white', glyph: 'facebook' }),
  Apple: socialLook('Apple', { fill: '#000000', labelColor: 'white', glyph: 'apple' }),
  email: {
    name: 'Email',
    registrationLabel: 'Register with email',
    loginLabel: 'Sign in with email',
    labelColor: 'white',
    glyph: 'email',
  },
  magicAuth: {
    name: 'EmailCode',
    registrationLabel: 'Sign up with email',
    loginLabel: 'Sign in with email',
    labelColor: 'white',
    glyph: 'email',
  },
};

/**
 * Both labels are the same on purpose of the table: a social button reads "Sign in with Google" in
 * registration too, and only its test id tells the two apart.
 */
function socialLook(name: string, colors: Pick<ButtonLook, 'fill' | 'labelColor' | 'glyph'>): ButtonLook {
  const label = `Sign in with ${name}`;
  return { name, registrationLabel: label, loginLabel: label, ...colors };
}

/**
 * Where a phone that knows somebody asks for a sign-in. What was answered on it may be another person's: an account that is
 * made now must not learn it. In the middle of a registration the ways to sign in stand elsewhere, and the answers stay.
 */
const SIGN_IN_ROUTES = ['AuthenticationLogin', 'AuthenticationSignout'];

interface AuthenticationButtonProps {
  authType: AuthType;
  interfaceType: InterfaceType;
  analytics: AnalyticsInfo;
  label?: string;
  onPress: () => void;
}

/** One way to sign in or register. A flag can hide it. */
export function AuthenticationButton({ authType, interfaceType, analytics, label, onPress }: AuthenticationButtonProps) {
  const { colors } = useAppTheme();
  const { appLoading } = useAppLoading();
  const route = useRoute();
  // The second argument is the value used when the flag is not set, so a combination can be hidden
  // by default and shown by setting its flag to false.
  const { flagValue: isHidden } = useBooleanFeatureFlag(
    flagForAuthAndInterfaceType(authType, interfaceType),
    isInherentlyHidden(authType, interfaceType),
  );
  if (isHidden) return null;

  const isRegistration = interfaceType === 'registration';
  const look = LOOKS[authType];
  // A given label replaces both texts of the table, and the click event below reports it too.
  const text = label ?? (isRegistration ? look.registrationLabel : look.loginLabel);
  // For example, magicAuth on the sign-in gives "EmailCodeLoginButton", and Google in registration
  // gives "GoogleRegistrationButton". The tests find the buttons by these ids.
  const testID = `${look.name}${isRegistration ? 'Registration' : 'Login'}Button`;

  function press() {
    logAnalyticsInfoEvent(analytics, 'Click', {
      button_name: text.toLowerCase(),
      auth_type: authType,
      test_id: testID,
    });
    // Goes by the route and not by the interface type, because the registration screen can switch
    // to sign-in and must keep the answers. It comes before onPress so that the handler already
    // finds that store empty.
    if (SIGN_IN_ROUTES.includes(route.name)) mmkvService.clearAll('pre-registration');
    onPress();
  }

  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={appLoading}
      testID={testID}
      onPress={press}
      style={[
        styles.button,
        { backgroundColor: look.fill ?? colors.primary },
        authType === 'Google' && styles.bordered,
      ]}
    >
      <ButtonIcon {...look} />
      <Text style={[styles.label, { color: look.labelColor }]} maxFontSizeMultiplier={FONT_MULTIPLIER}>
        {text}
      </Text>
    </TouchableOpacity>
  );
}

function ButtonIcon({ name, glyph, labelColor }: ButtonLook) {
  const testID = `${name}ButtonIcon`;
  // An entry without a glyph gets the Google logo whatever its name is, so a new auth type needs a
  // glyph or a branch of its own here.
  if (glyph) return <MaterialCommunityIcon name={glyph} size={24} color={labelColor} testID={testID} />;
  return <Image source={googleLogo} style={styles.logo} testID={testID} accessible={false} />;
}

const styles = StyleSheet.create({
  button: {
    width: '100%',
    minHeight: 48,
    marginBottom: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    borderRadius: 38,
  },
  bordered: { borderWidth: 1, borderColor: '#79747E' },
  label: { ...TEXT_STYLES.LABEL_LARGE, flexShrink: 1, textAlign: 'center' },
  logo: { width: 24, height: 24 },
});
