import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { WrappingTextButton } from '#/design/buttons/WrappingTextButton';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, TitleLarge } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runKnownAction } from '../elements/runAction';

interface ComingSoonButton {
  text: string;
  action?: DataDrivenAction;
  /** Without it a press is not logged. */
  analyticsName?: string;
}

interface Props {
  title?: string;
  /** Paragraphs. */
  body?: string[];
  primaryButton?: ComingSoonButton;
  secondaryButton?: ComingSoonButton;
  backgroundImage: ImageSourcePropType;
  /** Name of the event of both buttons. */
  clickAnalyticsName: string;
}

/** Fills the page of a feature that isn't there yet for the user's diagnosis. */
export function ComingSoon({ title, body = [], primaryButton, secondaryButton, backgroundImage, ...props }: Props) {
  const press = ({ analyticsName, action }: ComingSoonButton) => () => {
    if (analyticsName) logAnalyticsEvent(props.clickAnalyticsName, { button_name: analyticsName });
    runKnownAction(action);
  };

  return (
    <View style={styles.page}>
      <Image source={backgroundImage} style={styles.image} />
      <TitleLarge style={styles.title}>{title}</TitleLarge>
      {body.map((paragraph, index) => (
        <BodyLarge key={index}>{paragraph}</BodyLarge>
      ))}
      {primaryButton ? (
        <PrimaryButton fullWidth onPress={press(primaryButton)} testID="ComingSoonPrimaryButton">
          {primaryButton.text}
        </PrimaryButton>
      ) : null}
      {secondaryButton ? (
        <WrappingTextButton
          buttonColor={COLORS.ZRV_DARK_BLUE}
          labelStyle={styles.link}
          onPress={press(secondaryButton)}
          testID="ComingSoonSecondaryButton"
        >
          {secondaryButton.text}
        </WrappingTextButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: SPACING.SMALL },
  image: { alignSelf: 'center', maxWidth: '100%', resizeMode: 'contain' },
  title: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
