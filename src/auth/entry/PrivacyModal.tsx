/*
 * Asks for two agreements in a modal and lets the person continue when both are ticked. Continuing
 * records marketing consent and calls onAgree; the backdrop or a close request calls onDismiss.
 * Neither hides the modal, since visibility belongs to the parent. The policy documents open in a
 * second modal nested in the first, so reading one leaves the ticks as they were.
 */
import { useState } from 'react';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { CONSUMER_HEALTH_DATA_POLICY_URL, PRIVACY_POLICY_URL, TERMS_OF_SERVICE_URL } from '#/base/legalLinks';
import { AnonymousGenericWebView } from '#/content/web/AnonymousGenericWebView';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { sponsoredContentAgreeRequiredMessage, termsOfServiceRequiredMessage } from '#/design/forms/validationSchemas';
import { Text } from '#/design/kit';
import { useCover } from '#/design/modal/useCover';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium } from '#/design/typography';
import { giveMarketingConsent } from '#/marketing/giveMarketingConsent';

import { PrivacyPolicyDescription, SponsoredContentCheckbox, TermsOfServiceCheckbox } from './consent';

interface PrivacyModalProps {
  isVisible?: boolean;
  onAgree: () => void;
  onDismiss: () => void;
}

/** Asks for consent before an account is made through another service. It stays open until that service has answered. */
export function PrivacyModal({ isVisible = false, onAgree, onDismiss }: PrivacyModalProps) {
  const [isTermsAccepted, setIsTermsAccepted] = useState(false);
  const [isSponsoredAccepted, setIsSponsoredAccepted] = useState(false);
  const [error, setError] = useState<string | null>(null);
  // Holds the address of the document on show and also decides whether the inner modal is visible,
  // so the two cannot disagree.
  const [shownPage, setShownPage] = useState('');
  const { colors } = useAppTheme();
  // Wraps a setter so that a change to either box also removes the message, which may no longer
  // apply.
  function accept(setAccepted: (accepted: boolean) => void) {
    return (accepted: boolean) => {
      setAccepted(accepted);
      setError(null);
    };
  }

  // Reports one problem at a time, terms first. With neither box ticked the terms message appears;
  // ticking that box clears it, and the next press asks for the sponsored content.
  function proceed() {
    if (!isTermsAccepted) return setError(termsOfServiceRequiredMessage);
    if (!isSponsoredAccepted) return setError(sponsoredContentAgreeRequiredMessage);
    logAnalyticsEvent('Authentication-PrivacyModal-Continue');
    // Comes before onAgree because that call opens the hosted page, and consent should be recorded
    // before the person leaves for it.
    giveMarketingConsent();
    onAgree();
  }

  function dismiss() {
    logAnalyticsEvent('Authentication-PrivacyModal-Dismiss');
    onDismiss();
  }

  const closePage = () => setShownPage('');
  // Each modal passes the same condition and closing function here as to its own Modal below, so a
  // change to one belongs in both places.
  useCover(isVisible, dismiss);
  useCover(shownPage !== '', closePage);

  // The document name forms both ids: "TermsOfService" gives the test id "TermsOfServiceLinkText"
  // and the event "TermsOfService--View". It sets the shown page instead of navigating, because a
  // screen of the stack would open underneath this modal.
  const link = (document: string, text: string, uri: string) => (
    <Text
      accessibilityRole="link"
      style={styles.link}
      testID={`${document}LinkText`}
      onPress={() => {
        logEvent(`${document}--View`, { uri });
        setShownPage(uri);
      }}
    >
      {text}
    </Text>
  );

  // The backdrop is a sibling drawn before the card, so touches on the card do not reach it and do
  // not dismiss. The inner modal sits inside the outer one to appear above it, and a close request
  // there closes the document and keeps the question open.
  return (
    <Modal
      visible={isVisible}
      transparent
      animationType="fade"
      onRequestClose={dismiss}
      testID="PrivacyModal"
      aria-label="Your privacy"
    >
      <View style={styles.screen}>
        <View style={styles.backdrop} onStartShouldSetResponder={() => true} onResponderRelease={dismiss} />
        <ScrollView style={styles.card} contentContainerStyle={styles.content}>
          <PrivacyPolicyDescription
            termsOfServiceLink={link('TermsOfService', 'Terms of Service', TERMS_OF_SERVICE_URL)}
            privacyPolicyLink={link('PrivacyPolicy', 'Privacy Policy', PRIVACY_POLICY_URL)}
            consumerHealthDataPolicyLink={link(
              'ConsumerHealthDataPolicy',
              'Consumer Health Data Policy',
              CONSUMER_HEALTH_DATA_POLICY_URL,
            )}
          />
          <TermsOfServiceCheckbox accepted={isTermsAccepted} setAccepted={accept(setIsTermsAccepted)} />
          <SponsoredContentCheckbox accepted={isSponsoredAccepted} setAccepted={accept(setIsSponsoredAccepted)} />
          {error ? (
            <BodyMedium accessibilityRole="alert" style={{ color: colors.error }}>
              {error}
            </BodyMedium>
          ) : null}
          <PrimaryButton fullWidth testID="PrivacyModalContinueButton" onPress={proceed}>
            Continue
          </PrimaryButton>
        </ScrollView>
      </View>
      <Modal
        visible={shownPage !== ''}
        animationType="slide"
        onRequestClose={closePage}
        aria-label="Policy"
      >
        <AnonymousGenericWebView uri={shownPage} testID="AnonymousGenericWebView" onBack={closePage} />
      </Modal>
    </Modal>
  );
}

/**
 * With flexGrow at 0 the card is as tall as its content and centred, where a ScrollView would
 * otherwise fill the screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', padding: 16 },
  backdrop: { position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  card: { flexGrow: 0, borderRadius: 16, backgroundColor: 'white' },
  content: { padding: 20, gap: 8 },
  link: { fontWeight: '600', color: COLORS.BRAND },
});
