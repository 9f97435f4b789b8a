import { NavigationContext, useNavigation, useRoute } from '@react-navigation/native';
import { useContext, type ReactNode, type RefObject } from 'react';
import {
  ScrollView,
  StatusBar,
  StyleSheet,
  View,
  type ImageStyle,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { useVisibilitySensor } from '#/analytics/viewTracking/useVisibilitySensor';
import { useRouteFocusEffect } from '#/navigation/useRouteFocusEffect';

import type { MaterialCommunityIconName } from '../icons/fonts';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { SPACING } from '../tokens/spacing';
import { LabelMedium } from '../typography';
import { useAutoScrollRouteHistoryEffect } from './autoScroll';
import { BackKey } from './BackKey';
import { useFabContext } from './fab';
import { KeyboardSpace } from './KeyboardSpace';
import { reportScrolled } from './reportScrolled';
import { StandardPageHeader } from './StandardPageHeader';
import { useJourneyTrackerScroll } from './useJourneyTrackerScroll';
import { WhileInFront } from './WhileInFront';

export interface StandardPageProps {
  children?: ReactNode;
  testID?: string;
  backgroundColor?: string;

  /** Action of the header's back button (unless `standardBackBehavior`) and of the device's back key. */
  onBack?: () => unknown;
  /** The header's back button goes back in the page's navigator; so does the device's back key. */
  standardBackBehavior?: boolean;
  /** Without `onBack`, the device's back key does nothing. */
  disableAndroidBackButton?: boolean;
  backIcon?: MaterialCommunityIconName;
  backButtonColor?: string;

  /** Drawn only with a header: a back action, `navBarChildren` or `enableHeaderPadding`. */
  navBarTitle?: ReactNode;
  /** An image (by URL) in place of the title. */
  navBarImage?: { source: string; style?: StyleProp<ImageStyle> };
  navBarStyle?: StyleProp<ViewStyle>;
  /** Elements at the right of the header. */
  navBarChildren?: ReactNode;
  headerStyle?: StyleProp<ViewStyle>;
  /** Draws the header even when nothing stands in it. */
  enableHeaderPadding?: boolean;
  disableHeaderVerticalMargins?: boolean;
  onStandardPageHeaderLayoutEvent?: (event: LayoutChangeEvent) => void;
  /** Stands at the same height on every page of a way. */
  progressBar?: ReactNode;
  /** Stays in place under the header. */
  subHeaderComponent?: ReactNode;
  /** Draws a header of the page's own over the body, in place of the usual one; given what its back button does. */
  drawHeader?: (onBack?: () => void) => ReactNode;

  /** Stays in place under the body, above the keyboard. */
  footerComponent?: ReactNode;
  /** The children bring their own container and footer. */
  hasBlendableFooter?: boolean;
  disableFooterPadding?: boolean;

  /** A fixed body, for pages that hold a list or fill the screen. */
  disableScroll?: boolean;
  disableScrollBounce?: boolean;
  disableKeyboardAvoiding?: boolean;
  disableFooterKeyboardAvoiding?: boolean;
  keyboardVerticalOffset?: number;
  mainContainerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  disableTopPadding?: boolean;
  disableHorizontalPadding?: boolean;
  /** Told true when a drag starts and, when scrolling comes to rest, whether the page stands below its top. */
  setHasScrolled?: (hasScrolled: boolean) => void;
  innerRef?: RefObject<ScrollView | null>;

  analyticsInfo?: AnalyticsInfo;
  disableSafeArea?: boolean;
  /** The body is a safe-area view. */
  useSafeAreaView?: boolean;
  isModalPresentation?: boolean;
  hasJourneyTracker?: boolean;
  shouldHandleJourneyTrackerAnimation?: boolean;
}

type ScrollHandler = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

/** What the screen that a page stands in adds to the page. */
interface ScreenProps {
  goBack?: () => void;
  isInTabs?: boolean;
  /** What the page shows is not the app's own: the link that opened it says so. */
  isFromLink?: boolean;
  onScroll?: ScrollHandler;
}

/** The frame in which nearly every screen stands: header, body, footer, and the device's back key while in front. */
export function StandardPage(props: StandardPageProps) {
  // Modals show pages too: those stand outside every screen and have no navigator.
  const isInScreen = useContext(NavigationContext) !== undefined;
  return isInScreen ? <ScreenPage {...props} /> : <PageFrame {...props} />;
}

/** Reports the screen to those who follow where the user is. */
function ScreenPage(props: StandardPageProps) {
  const { analyticsInfo, hasJourneyTracker = false, shouldHandleJourneyTrackerAnimation = false } = props;
  const navigation = useNavigation();
  const isFromLink = Object(useRoute().params).isFromLink === true;
  useRouteFocusEffect();
  useAutoScrollRouteHistoryEffect();
  useVisibilitySensor(analyticsInfo);
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker, shouldHandleJourneyTrackerAnimation });

  const isInTabs = navigation.getState()?.type === 'tab';
  return <PageFrame {...props} goBack={navigation.goBack} isInTabs={isInTabs} isFromLink={isFromLink} onScroll={onScroll} />;
}

function PageFrame(props: StandardPageProps & ScreenProps) {
  const { goBack, isInTabs = false, isFromLink = false, onBack, analyticsInfo } = props;
  const { colors } = useAppTheme();
  const isSafeArea = !props.disableSafeArea && !isInTabs;
  const frame = { testID: props.testID, style: [styles.fill, { backgroundColor: props.backgroundColor ?? colors.background }] };

  // A link may show a page without any button, but holds nobody there.
  const standardBackBehavior = props.standardBackBehavior || (isFromLink && !onBack);
  const backAction = standardBackBehavior ? goBack : onBack;
  function pressHeaderBack() {
    if (analyticsInfo?.trackPageBackClickEvent) logAnalyticsInfoEvent(analyticsInfo, 'Click', { button_name: 'back' });
    backAction?.();
  }

  function answerBackKey() {
    onBack?.();
    const isLeftToNavigator = !onBack && standardBackBehavior && !props.disableAndroidBackButton;
    return !isLeftToNavigator;
  }

  const content = (
    <>
      <WhileInFront>
        <BackKey answer={answerBackKey} />
      </WhileInFront>
      {isFromLink ? <LabelMedium style={styles.origin}>From a link</LabelMedium> : null}
      {props.isModalPresentation ? <StatusBar barStyle="dark-content" backgroundColor="white" animated /> : null}
      {props.drawHeader ? (
        <View style={styles.over}>{props.drawHeader(backAction && pressHeaderBack)}</View>
      ) : (
        <>
          <StandardPageHeader {...props} onBack={backAction && pressHeaderBack} />
          {props.progressBar ? <View style={styles.besides}>{props.progressBar}</View> : null}
          {props.subHeaderComponent}
        </>
      )}
      <PageBody {...props} isSafeArea={isSafeArea} />
    </>
  );

  if (!isSafeArea) return <View {...frame}>{content}</View>;
  return (
    <SafeAreaView {...frame} edges={props.isModalPresentation ? ['top', 'bottom'] : undefined}>
      {content}
    </SafeAreaView>
  );
}

function PageBody(props: StandardPageProps & ScreenProps & { isSafeArea: boolean }) {
  const { children, contentContainerStyle } = props;
  const keyboardSpace = props.disableKeyboardAvoiding ? null : <KeyboardSpace offset={props.keyboardVerticalOffset} />;
  const padding = {
    paddingTop: props.disableTopPadding ? 0 : SPACING.STANDARD_PAGE_TOP_PADDING,
    paddingHorizontal: props.disableHorizontalPadding ? 0 : SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
  };
  const footer = <PageFooter {...props} />;

  if (props.hasBlendableFooter) return children;
  if (props.useSafeAreaView) {
    return (
      // The frame around it already keeps clear of the screen's edges, as a rule.
      <SafeAreaView edges={props.isSafeArea ? [] : undefined} style={[styles.fill, padding, contentContainerStyle]}>
        {children}
        {footer}
      </SafeAreaView>
    );
  }
  if (props.disableScroll) {
    return (
      <>
        <View style={[styles.fill, padding, contentContainerStyle]}>
          {children}
          {footer}
        </View>
        {keyboardSpace}
      </>
    );
  }
  return (
    <>
      <PageScrollView {...props} mainContainerStyle={[padding, props.mainContainerStyle]} />
      {props.disableFooterKeyboardAvoiding ? keyboardSpace : null}
      {footer}
      {props.disableFooterKeyboardAvoiding ? null : keyboardSpace}
    </>
  );
}

function PageScrollView({ innerRef, ...props }: StandardPageProps & ScreenProps) {
  const { setHasScrolled, disableScrollBounce = false } = props;
  const { fabVisible } = useFabContext();
  const paddingBottom = fabVisible
    ? SPACING.STANDARD_PAGE_BOTTOM_PADDING_WITH_FAB
    : SPACING.STANDARD_PAGE_BOTTOM_PADDING;

  return (
    <ScrollView
      testID="standardPage-keyboardAwareScrollView"
      ref={innerRef}
      // A page of text only has nothing else that a keyboard could scroll from.
      tabIndex={0}
      style={[styles.fill, props.mainContainerStyle]}
      contentContainerStyle={[{ paddingBottom }, props.contentContainerStyle]}
      keyboardShouldPersistTaps="handled"
      bounces={!disableScrollBounce}
      overScrollMode={disableScrollBounce ? 'never' : 'auto'}
      scrollEventThrottle={16}
      onScroll={props.onScroll}
      {...reportScrolled(setHasScrolled)}
    >
      {props.children}
    </ScrollView>
  );
}

function PageFooter({ footerComponent, disableHorizontalPadding, disableFooterPadding }: StandardPageProps) {
  if (!footerComponent) return null;
  const hasPadding = !disableHorizontalPadding && !disableFooterPadding;
  return <View style={hasPadding && styles.besides}>{footerComponent}</View>;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Screen readers come to a page's header first, wherever it is drawn.
  over: { ...StyleSheet.absoluteFill, zIndex: 1, pointerEvents: 'box-none' },
  origin: { padding: 4, textAlign: 'center', backgroundColor: COLORS.ZRV_LIGHT_CREAM },
  // A margin, so that what floats above a footer is as wide as its buttons.
  besides: { marginHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
});
