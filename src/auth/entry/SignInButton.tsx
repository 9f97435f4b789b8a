/*
 * Renders a text button that by default logs an optional click event and makes the sign-in screen
 * the whole navigation stack.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { WrappingTextButton } from '#/design/buttons/WrappingTextButton';

interface SignInButtonProps {
  testID: string;
  onClickEventName?: string;
  /** Replaces everything that a press does. */
  overrideOnPress?: () => void;
}

/** For whoever has an account already. */
export function SignInButton({ testID, onClickEventName, overrideOnPress }: SignInButtonProps) {
  const navigation = useNavigation();

  // Does not run when an override is given, so the caller then has to do its own logging.
  function openSignIn() {
    if (onClickEventName) logAnalyticsEvent(onClickEventName, { button_name: 'Sign In', onboarding: true });
    // A reset to a single route leaves no earlier screen to go back to.
    navigation.reset({ index: 0, routes: [{ name: 'AuthenticationLogin' }] });
  }

  return (
    <WrappingTextButton testID={testID} minWidth={24} labelStyle={styles.label} onPress={overrideOnPress ?? openSignIn}>
      Sign In
    </WrappingTextButton>
  );
}

const styles = StyleSheet.create({ label: { fontWeight: '600' } });
