/*
 * Shows the footer of the welcome: a button to begin, a button for people with an account, and the
 * agreement text with its links. Both buttons clear the stored pre-registration answers first.
 * Beginning also records marketing consent and replaces the navigation stack, while signing in
 * only tells the parent to change its state. The links and the start button share one click event
 * and differ in the button name.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { CONSUMER_HEALTH_DATA_POLICY_URL, PRIVACY_POLICY_URL, TERMS_OF_SERVICE_URL } from '#/base/legalLinks';
import { mmkvService } from '#/base/storage/mmkvService';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { useFooterLayout } from '#/design/page/fixedFooterContext';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, BodySmall } from '#/design/typography';
import { giveMarketingConsent } from '#/marketing/giveMarketingConsent';

import { HyperlinkText } from './HyperlinkText';
import { SignInButton } from './SignInButton';

const CLICK_EVENT = 'Authentication-Policy-Click';

/** Where a new person begins, and agrees to the terms by doing so. */
export function PolicyFooter({ onSignIn }: { onSignIn: () => void }) {
  const navigation = useNavigation();

  /** The answers of somebody who began and left are nobody's now. */
  function forgetAnswers() {
    mmkvService.clearAll('pre-registration');
  }

  function signIn() {
    // The sign-in buttons do not clear the answers on the welcome's route, so it has to happen
    // here.
    forgetAnswers();
    onSignIn();
  }

  function getStarted() {
    // Pressing the button counts as agreement to the text below it, so consent is recorded here
    // and no checkbox is shown.
    giveMarketingConsent();
    forgetAnswers();
    // Index 1 makes the questions the visible screen and leaves the welcome beneath them, so going
    // back leads there and not to whatever was open before.
    navigation.reset({
      index: 1,
      routes: [{ name: 'AuthenticationPolicy' }, { name: 'UserRoleInfo', params: { isOnboarding: true } }],
    });
    logAnalyticsEvent(CLICK_EVENT, { button_name: 'Next' });
  }

  // The icon comes after the label because its style reverses the row. The spaces and the comma
  // between the links are part of the strings, as JSX drops whitespace around line breaks.
  return (
    <View style={styles.footer} onLayout={useFooterLayout()}>
      <PrimaryButton
        fullWidth
        icon="arrow-right"
        contentStyle={styles.iconAfterLabel}
        testID="AuthenticationPolicyGetStartedButton"
        onPress={getStarted}
      >
        Get started
      </PrimaryButton>
      <View style={styles.signIn}>
        <BodyMedium testID="AuthenticationExistingAccountText">Already have an account? </BodyMedium>
        <SignInButton testID="AuthenticationSignInButton" overrideOnPress={signIn} />
      </View>
      <BodySmall style={styles.agreement} testID="AuthenticationPolicyAgreementText">
        {"By pressing Get started, you agree to Zorvane's "}
        <PolicyLink name="Terms of Service" after=", " url={TERMS_OF_SERVICE_URL} testID="TermsOfServiceLink" />
        <PolicyLink name="Privacy Policy" after="," url={PRIVACY_POLICY_URL} testID="PrivacyPolicyLink" />
        {' and '}
        <PolicyLink
          name="Consumer Health Data Policy"
          url={CONSUMER_HEALTH_DATA_POLICY_URL}
          testID="ConsumerHealthDataPolicyLink"
        />
      </BodySmall>
    </View>
  );
}

interface PolicyLinkProps {
  name: string;
  url: string;
  testID: string;
  /** Punctuation that belongs to the link. */
  after?: string;
}

/**
 * The name is logged without its punctuation: the link reads "Privacy Policy," but reports
 * "Privacy Policy". The two are joined with + because HyperlinkText takes a single string as its
 * child.
 */
function PolicyLink({ name, after = '', ...link }: PolicyLinkProps) {
  return (
    <HyperlinkText
      {...link}
      openInApp
      allowSave={false}
      style={styles.link}
      clickEventName={CLICK_EVENT}
      clickEventData={{ button_name: name }}
    >
      {name + after}
    </HyperlinkText>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 12, paddingVertical: 16 },
  iconAfterLabel: { flexDirection: 'row-reverse' },
  signIn: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  agreement: { color: COLORS.DARK_GRAY, textAlign: 'center' },
  link: { color: COLORS.DARK_GRAY, fontWeight: '700' },
});
