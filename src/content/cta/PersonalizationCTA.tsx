import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import {
  Image,
  StyleSheet,
  TouchableOpacity,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { refetchQueries } from '#/base/queries/queryClient';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { COLORS } from '#/design/tokens/colors';
import { RADIUS, SPACING } from '#/design/tokens/spacing';
import { LegacyBodyText, LegacyTitle } from '#/design/typography';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';

import dismissIcon from '../../img/icon-dismiss.png';
import geneIcon from '../../img/icon-gene.png';
import genomicIcon from '../../img/icon-genomicCta.png';
import microscopeIcon from '../../img/icon-microscope.png';
import stethoscopeIcon from '../../img/icon-stethoscope.png';
import type { CallToAction } from './callToAction';

const ICONS = new Map<string | undefined, ImageSourcePropType>([
  ['gene', geneIcon],
  ['genomic', genomicIcon],
  ['microscope', microscopeIcon],
]);

interface Props extends CallToAction {
  onPress?: () => void;
  bodyTextStyle?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
  /** Laid over the parts of the card. */
  definedActionButtonStyle?: {
    component?: StyleProp<ViewStyle>;
    iconAbove?: StyleProp<ImageStyle>;
    iconInsideContainer?: StyleProp<ViewStyle>;
    iconInside?: StyleProp<ImageStyle>;
    ctaDismissContainer?: StyleProp<ViewStyle>;
    ctaDismiss?: StyleProp<ImageStyle>;
  };
}

/** An invitation on a card of its own. One with a key tells analytics when it is seen, followed or put away. */
export function PersonalizationCTA({
  titleText,
  bodyText,
  buttonText = 'Button text',
  icon,
  showIconAbove = false,
  showButtonArrow = false,
  ctaKey,
  allowDismiss = false,
  buttonDisabled = false,
  onPress,
  bodyTextStyle,
  maxFontSizeMultiplier = FONT_MULTIPLIER,
  definedActionButtonStyle: look = {},
}: Props) {
  const iconImage = { source: ICONS.get(icon) ?? stethoscopeIcon, testID: 'CtaIconImage' };

  useFocusEffect(
    useCallback(() => {
      if (ctaKey) logEvent('auto-userViewedCTA', { ctaKey });
    }, [ctaKey]),
  );

  function press() {
    if (ctaKey) logEvent('user-selectCTA', { ctaKey });
    onPress?.();
  }

  return (
    <View>
      {showIconAbove ? <Image {...iconImage} style={[styles.icon, styles.iconAbove, look.iconAbove]} /> : null}
      <View style={[styles.card, look.component]}>
        {ctaKey && allowDismiss ? (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel="Dismiss"
            hitSlop={16}
            testID="CtaDismissButton"
            onPress={() => void dismiss(ctaKey)}
            style={[styles.dismiss, look.ctaDismissContainer]}
          >
            <Image source={dismissIcon} testID="CtaDismissImage" style={[styles.dismissIcon, look.ctaDismiss]} />
          </TouchableOpacity>
        ) : null}
        {showIconAbove ? null : (
          <View style={look.iconInsideContainer}>
            <Image {...iconImage} style={[styles.icon, look.iconInside]} />
          </View>
        )}
        {titleText ? (
          <LegacyTitle
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            testID="CtaTitleText"
            style={showIconAbove && styles.titleUnderIcon}
          >
            {titleText}
          </LegacyTitle>
        ) : null}
        {bodyText ? (
          <LegacyBodyText
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            testID="CtaBodyText"
            style={[styles.body, bodyTextStyle]}
          >
            {bodyText}
          </LegacyBodyText>
        ) : null}
        <PrimaryButton
          fullWidth
          disabled={buttonDisabled}
          icon={showButtonArrow ? 'arrow-right' : undefined}
          contentStyle={styles.arrowAfterLabel}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
          onPress={press}
          testID="CtaSelectButton"
        >
          {buttonText}
        </PrimaryButton>
      </View>
    </View>
  );
}

/** Whether the card is shown any longer is up to the server, which the user's actions come from. */
async function dismiss(ctaKey: string): Promise<void> {
  logEvent('user-dismissCTA', { ctaKey });
  try {
    await recordActionableEvent(`dismissCTA-${ctaKey}`);
    await refetchQueries(['appActions']);
  } catch (error) {
    trackError(error);
  }
}

const ICON_OVERLAP = 25;

const styles = StyleSheet.create({
  card: {
    gap: SPACING.SMALL,
    padding: SPACING.BASE,
    borderRadius: RADIUS.STANDARD,
    backgroundColor: COLORS.ZRV_LIGHT_CREAM,
  },
  icon: { alignSelf: 'center' },
  iconAbove: { zIndex: 1, marginBottom: -ICON_OVERLAP },
  titleUnderIcon: { marginTop: 20 },
  body: { fontWeight: 'normal' },
  arrowAfterLabel: { flexDirection: 'row-reverse' },
  dismiss: { alignSelf: 'flex-end' },
  dismissIcon: { width: 15, height: 15 },
});
