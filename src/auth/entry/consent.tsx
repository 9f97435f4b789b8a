/*
 * Provides the wording and controls of consent: two checkboxes with fixed texts and a description
 * of data use with links to the documents. The checkboxes hold no state of their own; the form
 * that shows them keeps the values and decides what is required. The description uses links that
 * navigate within the app unless the caller passes its own elements, as the privacy modal does.
 */
import type { ReactElement } from 'react';
import { StyleSheet, TouchableOpacity, View, type LayoutRectangle } from 'react-native';

import { CONSUMER_HEALTH_DATA_POLICY_URL, PRIVACY_POLICY_URL, TERMS_OF_SERVICE_URL } from '#/base/legalLinks';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyMedium, TitleMedium } from '#/design/typography';

import { HyperlinkText } from './HyperlinkText';

interface ConsentCheckboxProps {
  accepted: boolean;
  setAccepted: (accepted: boolean) => void;
  /** Told where the box stands, so that a form can scroll to it. */
  setFieldCoords?: (layout: LayoutRectangle) => void;
}

interface CommonCheckboxProps extends ConsentCheckboxProps {
  text: string;
  testID: string;
}

/**
 * Reports the opposite of the accepted prop on a press, so the tick changes only when the parent
 * passes the new value back. The whole row is the touch target, text included.
 */
export function CommonCheckbox({ accepted, setAccepted, setFieldCoords, text, testID }: CommonCheckboxProps) {
  const { colors } = useAppTheme();
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={accepted}
      testID={testID}
      onPress={() => setAccepted(!accepted)}
      onLayout={({ nativeEvent }) => setFieldCoords?.(nativeEvent.layout)}
      style={styles.row}
    >
      <MaterialCommunityIcon
        name={accepted ? 'checkbox-marked' : 'checkbox-blank-outline'}
        size={24}
        color={accepted ? colors.primary : colors.icon}
      />
      <BodyMedium style={styles.text}>{text}</BodyMedium>
    </TouchableOpacity>
  );
}

/**
 * The text and test id come after the spread props, so a caller cannot replace the wording that is
 * agreed to.
 */
export function TermsOfServiceCheckbox(props: ConsentCheckboxProps) {
  return (
    <CommonCheckbox
      {...props}
      text="I agree to Zorvane's Terms of Service, Privacy Policy, and Consumer Health Data Policy."
      testID="TermsOfServiceCheckbox"
    />
  );
}

/**
 * A separate box from the terms, so that each agreement is given by its own action and can be
 * checked on its own.
 */
export function SponsoredContentCheckbox(props: ConsentCheckboxProps) {
  return (
    <CommonCheckbox
      {...props}
      text="I agree to receive sponsored information about clinical trials and treatments relevant to my condition including by email."
      testID="SponsoredContentCheckbox"
    />
  );
}

/**
 * Each link can be replaced separately; one left out falls back to the in-app link.
 */
interface PrivacyPolicyDescriptionProps {
  termsOfServiceLink?: ReactElement;
  privacyPolicyLink?: ReactElement;
  consumerHealthDataPolicyLink?: ReactElement;
}

/**
 * Passes no click event name, so opening a document through these default links logs no click
 * here.
 */
const inAppLink = (text: string, url: string, testID: string) => (
  <HyperlinkText url={url} openInApp allowSave={false} testID={testID}>
    {text}
  </HyperlinkText>
);

/** What the app does with the person's data, with links to the three documents. */
export function PrivacyPolicyDescription({
  termsOfServiceLink = inAppLink('Terms of Service', TERMS_OF_SERVICE_URL, 'TermsOfServiceLink'),
  privacyPolicyLink = inAppLink('Privacy Policy', PRIVACY_POLICY_URL, 'PrivacyPolicyLink'),
  consumerHealthDataPolicyLink = inAppLink(
    'Consumer Health Data Policy',
    CONSUMER_HEALTH_DATA_POLICY_URL,
    'ConsumerHealthDataPolicyLink',
  ),
}: PrivacyPolicyDescriptionProps) {
  return (
    <View style={styles.description}>
      <TitleMedium>Your privacy is important to us</TitleMedium>
      <BodyMedium>
        Our app allows you to access personalized treatment options, genetic and genomic testing opportunities, symptom
        tracking tools, the latest news and clinical trials, your medical records, and a peer community. We collect your
        information to provide these and other features, and to operate the app and measure and improve its performance,
        as described in our {termsOfServiceLink}, {privacyPolicyLink} and {consumerHealthDataPolicyLink}.
      </BodyMedium>
    </View>
  );
}

/**
 * The text takes the remaining width and wraps, and aligning to the top keeps the box beside the
 * first line of a long agreement.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingVertical: 6 },
  text: { flex: 1, paddingLeft: 10 },
  description: { gap: 8, marginBottom: 8 },
});
