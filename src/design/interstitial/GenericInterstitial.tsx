/*
 * Lays out a page from optional parts: image, title, text and button form a centred block, and a
 * link sits below it. Each part appears only if its own image or text is given, so the props alone
 * decide the shape of the page. The component keeps no state and hands presses straight to the
 * caller's callbacks.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { ButtonLink } from '../buttons/ButtonLink';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { StandardPage } from '../page/StandardPage';
import { ScalableImage } from '../ScalableImage';
import { useAppTheme } from '../theme';
import { SPACING } from '../tokens/spacing';
import { DeprecatedP, LegacyLargeTitle } from '../typography';

/**
 * Taken from the component that draws it, so the two can't drift apart; `ConfirmationInterstitial`
 * uses it too.
 */
export type InterstitialImage = ComponentProps<typeof ScalableImage>['source'];

/**
 * An empty string counts as absent, since the parts are tested for truth.
 */
export interface GenericInterstitialProps {
  testID?: string;
  headerImage?: InterstitialImage;
  titleText?: string;
  titleTextTestID?: string;
  /**
   * Comes last in the style list, so it wins over the theme colour as well as the default margins;
   * the body's custom style works the same way.
   */
  titleTextCustomStyle?: StyleProp<TextStyle>;
  bodyText?: string;
  bodyTextTestID?: string;
  bodyTextCustomStyle?: StyleProp<TextStyle>;
  buttonText?: string;
  buttonTestID?: string;
  buttonFullWidth?: boolean;
  /**
   * Can be reached only when `buttonText` is set, since the button is not drawn without it.
   */
  buttonOnPress?: () => void;
  footerText?: string;
  footerTestID?: string;
  /**
   * Needs `footerText` in the same way, as the link is drawn from that text.
   */
  footerOnPress?: () => void;
  enableHeaderBackButton?: boolean;
  /**
   * Applied after the page's own style: a `flexGrow` of 0 here would stop the page from filling
   * the height, and the footer would move up.
   */
  customContentContainerStyle?: StyleProp<ViewStyle>;
}

/** A full-page stop between two steps: image, title, text, one button and a link at the foot. */
export function GenericInterstitial(props: GenericInterstitialProps) {
  const { headerImage, buttonText, footerText, enableHeaderBackButton = false } = props;
  const { colors } = useAppTheme();
  // The page grows to the full height and the main block takes what the footer leaves. With 700 of
  // height and a footer that needs 60 with its margin, the block gets 640 and centres its parts
  // within that.
  return (
    <StandardPage
      testID={props.testID}
      standardBackBehavior={enableHeaderBackButton}
      contentContainerStyle={[styles.page, props.customContentContainerStyle]}
    >
      <View style={styles.main}>
        {headerImage ? <ScalableImage source={headerImage} style={styles.image} /> : null}
        {props.titleText ? (
          <LegacyLargeTitle
            testID={props.titleTextTestID}
            style={[styles.title, { color: colors.textOnSurfaceHighEmphasisBlack }, props.titleTextCustomStyle]}
          >
            {props.titleText}
          </LegacyLargeTitle>
        ) : null}
        {props.bodyText ? (
          <DeprecatedP
            testID={props.bodyTextTestID}
            style={[styles.body, { color: colors.textOnSurfaceMediumEmphasisBlack }, props.bodyTextCustomStyle]}
          >
            {props.bodyText}
          </DeprecatedP>
        ) : null}
        {buttonText ? (
          <PrimaryButton testID={props.buttonTestID} fullWidth={props.buttonFullWidth} onPress={props.buttonOnPress}>
            {buttonText}
          </PrimaryButton>
        ) : null}
      </View>
      {footerText ? (
        <View style={styles.footer}>
          <ButtonLink
            title={footerText}
            color={colors.disabled}
            style={styles.link}
            testID={props.footerTestID}
            onPress={props.footerOnPress}
          />
        </View>
      ) : null}
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  // Fills the page, and grows beyond it where large texts need more room.
  page: { flexGrow: 1 },
  main: { flexGrow: 1, justifyContent: 'center' },
  image: { alignSelf: 'center', marginBottom: 50 },
  title: { marginBottom: SPACING.SMALL },
  body: { fontSize: 22, lineHeight: 33, paddingBottom: 20, marginBottom: 20 },
  footer: { alignItems: 'center', marginBottom: 12 },
  link: { alignSelf: 'center', padding: 5, fontSize: 16, fontWeight: 'bold' },
});
