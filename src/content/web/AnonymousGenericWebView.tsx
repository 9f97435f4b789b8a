import { NavigationContext, NavigationRouteContext, StackActions } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { logEvent } from '#/analytics/events';
import { StandardPage } from '#/design/page/StandardPage';
import { WhileInFront } from '#/design/page/WhileInFront';
import { SPACING } from '#/design/tokens/spacing';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import { buildSettings } from '#/platform/buildSettings';
import { WebView } from '#/platform/webView';

import { ErrorView } from '../home/sectionFrame';
import { ArticleAssistantBar } from './ArticleAssistantBar';
import { isPdf, isWebAddress } from './urls';
import { useScrollDirection } from './useScrollDirection';
import { useUserAgent } from './useUserAgent';
import { WebViewHeaderButtons } from './WebViewHeaderButtons';

export interface AnonymousGenericWebViewProps {
  uri?: string;
  testID?: string;
  allowShare?: boolean;
  allowSave?: boolean;
  share?: (uri: string, category: string) => unknown;
  category?: string;
  /** Without it there is no bookmark button. */
  onToggleBookmark?: () => void;
  saved?: boolean;
  /** Replaces going back. */
  onBack?: () => void;
  /** Logged each time the screen gains focus. */
  viewEvent?: string;
  /** A page whose address contains it closes the screen. */
  eventToTriggerBackNavigation?: string;
  appActionToExecuteOnBack?: DataDrivenAction;
  mainContainerStyle?: StyleProp<ViewStyle>;
  webViewStyle?: StyleProp<ViewStyle>;
  footerComponent?: ReactNode;
}

/** The page counts as loaded before its last pictures are there. */
const LOADED_PROGRESS = 0.7;

/** An outside web page or PDF inside the app. Back always leaves the page: its own history is never walked. */
export function AnonymousGenericWebView(props: AnonymousGenericWebViewProps) {
  const { uri, viewEvent } = props;
  const userAgent = useUserAgent(uri);
  const [isLoading, setIsLoading] = useState(isWebAddress(uri));
  const [addressInFocus, setAddressInFocus] = useState(uri);
  const { isScrolledDown, followScroll } = useScrollDirection();
  const { pressBack, leaveAtMarker } = useLeavePage(props);

  function followPage(address: string) {
    setAddressInFocus(address);
    void leaveAtMarker(address);
  }

  /** Addresses of other schemes may carry the marker, but are never followed. */
  function mayOpen(address: string) {
    if (isWebAddress(address)) return true;
    void leaveAtMarker(address);
    return false;
  }

  return (
    <StandardPage
      testID={props.testID}
      onBack={pressBack}
      navBarChildren={<WebViewHeaderButtons {...props} isLoading={isLoading} />}
      subHeaderComponent={
        isWebAddress(uri) ? (
          <ArticleAssistantBar
            address={addressInFocus}
            openedAddress={uri}
            isPageLoading={isLoading}
            isScrolledDown={isScrolledDown}
          />
        ) : null
      }
      headerStyle={styles.header}
      disableTopPadding
      disableHorizontalPadding
      disableScroll
      disableFooterKeyboardAvoiding
      mainContainerStyle={props.mainContainerStyle}
      footerComponent={props.footerComponent}
    >
      {viewEvent ? (
        <WhileInFront>
          <ViewEvent name={viewEvent} uri={uri} />
        </WhileInFront>
      ) : null}
      {isWebAddress(uri) ? null : (
        <View style={styles.error}>
          <ErrorView errorMessage="Could not open URL" />
        </View>
      )}
      {isWebAddress(uri) && userAgent ? (
        <WebView
          {...webPage(uri)}
          userAgent={userAgent}
          style={props.webViewStyle}
          onLoadStart={() => setIsLoading(true)}
          onLoadProgress={(progress) => {
            if (progress >= LOADED_PROGRESS) setIsLoading(false);
          }}
          onLoadEnd={() => setIsLoading(false)}
          onNavigate={followPage}
          mayOpen={mayOpen}
          onScroll={followScroll}
        />
      ) : null}
    </StandardPage>
  );
}

/** PDFs go through an online viewer, since web views don't show them. */
function webPage(uri: string) {
  if (!isPdf(uri)) return { source: { uri } };
  const viewer = `${buildSettings.RN_DOCUMENT_VIEWER_HOST_URL}/gview?embedded=true&url=${encodeURIComponent(uri)}`;
  return { source: { uri: viewer }, scalesPageToFit: true };
}

function useLeavePage({
  uri,
  onBack,
  eventToTriggerBackNavigation: marker,
  appActionToExecuteOnBack: backAction,
}: AnonymousGenericWebViewProps) {
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const { executeAction } = useExecuteAction();
  const pageLeft = useRef<string>(undefined);

  function pressBack() {
    if (backAction) void executeAction(backAction);
    if (onBack) onBack();
    else navigation?.goBack();
  }

  /** The web view may report the same address several times: the page is left once. */
  async function leaveAtMarker(address: string) {
    if (!marker || !address.includes(marker) || pageLeft.current === uri) return;
    pageLeft.current = uri;
    if (backAction) await executeAction(backAction);
    takeOutOfStack();
  }

  /** What the action has opened on top stays. */
  function takeOutOfStack() {
    const state = navigation?.getState();
    if (state?.routes.some(({ key }) => key === route?.key)) navigation?.dispatch({ ...StackActions.pop(), target: state.key });
  }

  return { pressBack, leaveAtMarker };
}

function ViewEvent({ name, uri }: { name: string; uri?: string }) {
  useEffect(() => logEvent(name, { uri }), [name, uri]);
  return null;
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  error: { flex: 1, justifyContent: 'center' },
});
