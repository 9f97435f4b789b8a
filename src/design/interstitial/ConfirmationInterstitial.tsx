/*
 * Lays out a page in three parts: an optional progress bar, a scrolling middle with image, title,
 * paragraphs and tip, and a fixed block of buttons. The main component passes its props on whole
 * to `Content` and `Buttons`, which pick what they need and leave out whatever has no text. While
 * `loading` is set, the close button and both action buttons are disabled. Confetti, when asked
 * for, is laid over the rest.
 */
import type { ComponentProps } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { navigationService } from '#/navigation/navigationService';
import { FrameAnimation } from '#/platform/animation';

import confettiFrames from '../../assets/confetti.json';
import { CancelButton } from '../buttons/CancelButton';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { useFooterLayout } from '../page/fixedFooterContext';
import { StandardPage } from '../page/StandardPage';
import { ProgressBar } from '../ProgressBar';
import { ScalableImage } from '../ScalableImage';
import { useAppTheme } from '../theme';
import { RADIUS, SPACING } from '../tokens/spacing';
import { BodyLarge, BodyMedium, HeadlineSmall } from '../typography';
import type { InterstitialImage } from './GenericInterstitial';
import { TipsOutline } from './TipsOutline';

export interface ConfirmationInterstitialProps {
  testID?: string;
  headerImage?: InterstitialImage;
  titleText?: string;
  /** Each line is a paragraph of its own. */
  bodyText?: string;
  /**
   * Decides whether the button exists: when it is absent or empty, the icon and the handler have
   * no effect.
   */
  primaryButtonText?: string;
  primaryButtonIcon?: string;
  primaryButtonOnPress?: () => void;
  secondaryButtonText?: string;
  /**
   * Falls back to 'outlined', which sets the button apart from the primary one.
   */
  secondaryButtonStyleVariant?: ComponentProps<typeof PrimaryButton>['styleVariant'];
  secondaryButtonOnPress?: () => void;
  enableBackButton?: boolean;
  /** Without `closeButtonOnPress` it leads to the home tab. */
  enableCloseButton?: boolean;
  closeButtonOnPress?: () => void;
  /** 0 to 1; no bar when absent. */
  progressBarCompletion?: number;
  showConfetti?: boolean;
  tipText?: string;
  /**
   * Set it while an action runs: it blocks further presses, and the primary button shows the
   * progress.
   */
  loading?: boolean;
}

/** A full-page result or offer with up to two buttons, which stay in sight however long the text is. */
export function ConfirmationInterstitial(props: ConfirmationInterstitialProps) {
  const { progressBarCompletion, loading = false } = props;
  // Built on each render but placed in the bar only with `enableCloseButton`. The `void` drops the
  // promise of the reset, as the press handler has no use for it.
  const closeButton = (
    <CancelButton
      key="cancel-button"
      disabled={loading}
      onPress={props.closeButtonOnPress ?? (() => void navigationService.resetToHome())}
    />
  );
  // The page's own scrolling is off because the `ScrollView` inside does it; with the buttons
  // outside that view, long text moves behind them and not with them. The bar is tested against
  // undefined, not for truth, so a completion of 0 still draws an empty bar. Confetti must stay
  // the last child to lie above the other parts.
  return (
    <StandardPage
      testID={props.testID}
      disableScroll
      disableTopPadding
      standardBackBehavior={props.enableBackButton}
      contentContainerStyle={styles.page}
      navBarChildren={props.enableCloseButton ? closeButton : null}
    >
      <View testID="ProgressBarContainer">
        {progressBarCompletion === undefined ? null : (
          <ProgressBar type="determinate" progress={progressBarCompletion} style={styles.progressBar} />
        )}
      </View>
      <ScrollView tabIndex={0} contentContainerStyle={styles.scrolled}>
        <Content {...props} />
      </ScrollView>
      <Buttons {...props} />
      {props.showConfetti ? <Confetti /> : null}
    </StandardPage>
  );
}

/**
 * Paragraphs are centred only when there is no tip; above the full-width tip box they keep the
 * default alignment.
 */
function Content({ headerImage, titleText, bodyText, tipText }: ConfirmationInterstitialProps) {
  // "One\nTwo" gives two paragraphs, and "One\n\nTwo" gives three with an empty one between. An
  // empty or absent text gives none. Lines may repeat, so the index serves as key.
  const paragraphs = bodyText ? bodyText.split('\n') : [];
  return (
    <View testID="ContentContainer" style={styles.content}>
      {headerImage ? <ScalableImage source={headerImage} style={styles.image} /> : null}
      {titleText ? <HeadlineSmall style={styles.title}>{titleText}</HeadlineSmall> : null}
      {paragraphs.map((paragraph, index) => (
        <BodyLarge key={index} emphasis="medium" style={[styles.paragraph, !tipText && styles.centredText]}>
          {paragraph}
        </BodyLarge>
      ))}
      {tipText ? (
        <TipsOutline style={styles.tip}>
          <BodyMedium>{tipText}</BodyMedium>
        </TipsOutline>
      ) : null}
    </View>
  );
}

/**
 * The container is rendered even without any button, so its layout is still reported through the
 * handler from `useFooterLayout`. That hook is called inside the JSX and must stay outside the
 * conditions there, or the order of hooks would change between renders.
 */
function Buttons(props: ConfirmationInterstitialProps) {
  const { primaryButtonText, secondaryButtonText, loading = false } = props;
  // Needed for the secondary button alone, which takes the disabled colour while loading;
  // otherwise undefined leaves the choice to the button.
  const { colors } = useAppTheme();
  return (
    <View testID="ButtonContainer" style={styles.buttons} onLayout={useFooterLayout()}>
      {primaryButtonText ? (
        <PrimaryButton
          fullWidth
          icon={props.primaryButtonIcon}
          contentStyle={styles.iconAfterLabel}
          disabled={loading}
          loading={loading}
          onPress={props.primaryButtonOnPress}
        >
          {primaryButtonText}
        </PrimaryButton>
      ) : null}
      {secondaryButtonText ? (
        <PrimaryButton
          fullWidth
          styleVariant={props.secondaryButtonStyleVariant ?? 'outlined'}
          buttonColor={loading ? colors.textOnSurfaceDisabled : undefined}
          contentStyle={styles.iconAfterLabel}
          disabled={loading}
          onPress={props.secondaryButtonOnPress}
        >
          {secondaryButtonText}
        </PrimaryButton>
      ) : null}
    </View>
  );
}

/**
 * Plays once and then stays mounted. With pointer events off, presses reach the buttons beneath
 * it.
 */
function Confetti() {
  return (
    <View testID="ConfettiContainer" style={styles.confetti} pointerEvents="none">
      <FrameAnimation source={confettiFrames} loop={false} speed={1.6} style={styles.confettiFrames} />
    </View>
  );
}

/**
 * `row-reverse` puts a button's icon after its label. The confetti frames are twice as wide as
 * high: on a page of 400 by 800 they measure 1600 by 800, so 600 is cut off at each side by
 * `overflow`.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'space-between' },
  progressBar: { marginTop: 0 },
  // In the middle between header and buttons while there is room.
  scrolled: { flexGrow: 1, justifyContent: 'center' },
  content: { alignItems: 'center' },
  image: { marginBottom: 32, borderRadius: RADIUS.STANDARD },
  title: { marginBottom: 24, textAlign: 'center' },
  paragraph: { width: '100%', paddingBottom: 8 },
  centredText: { textAlign: 'center' },
  tip: { width: '100%', padding: 24, marginTop: 16 },
  buttons: { gap: 16, paddingTop: 16, paddingBottom: SPACING.BASE },
  iconAfterLabel: { flexDirection: 'row-reverse' },
  confetti: { ...StyleSheet.absoluteFill, alignItems: 'center', overflow: 'hidden' },
  confettiFrames: { height: '100%', aspectRatio: 2 },
});
