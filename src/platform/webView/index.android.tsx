import { lazy, Suspense, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { WebView as VendorWebView, WebViewProps as VendorProps } from 'react-native-webview';

import { buildSettings } from '../buildSettings';
import { embeddedVideoPage } from './embeddedVideoPage';
import { isWebAddress } from './isWebAddress';
import { openWithHeaders } from './openWithHeaders';
import type { WebViewProps, WebViewSource } from './types';

const PhoneWebView = lazy(() => import('react-native-webview'));

export function WebView({ ref, source, mayOpen, playsMedia, isolated = false, onMessage, ...props }: WebViewProps) {
  const view = useRef<VendorWebView>(null);
  const firstPage = useFirstPage(source, props.onLoadError);
  useImperativeHandle(ref, () => ({ runScript: (code) => view.current?.injectJavaScript(`${code};true`) }));

  /** Pages that people go on to say themselves what their server refuses. */
  function reportRefusal(address: string) {
    if (firstPage && 'uri' in firstPage && firstPage.uri === address) props.onLoadError?.();
  }

  if (!firstPage) return null;
  return (
    <Suspense fallback={null}>
      <PhoneWebView
        ref={view}
        source={firstPage}
        style={props.style}
        testID={props.testID}
        userAgent={props.userAgent}
        scalesPageToFit={props.scalesPageToFit}
        scrollEnabled={props.scrollEnabled}
        allowFileAccess={false}
        // The view would hand any other address to other apps by itself.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url }) => (mayOpen?.(url) ?? true) && isWebAddress(url)}
        setSupportMultipleWindows={false}
        thirdPartyCookiesEnabled={!isolated}
        domStorageEnabled={!isolated}
        {...(playsMedia && mediaProps)}
        onMessage={
          onMessage && (({ nativeEvent }) => onMessage({ text: nativeEvent.data, pageAddress: nativeEvent.url }))
        }
        onLoadStart={props.onLoadStart}
        onLoadProgress={({ nativeEvent }) => props.onLoadProgress?.(nativeEvent.progress)}
        onLoadEnd={props.onLoadEnd}
        // Whatever page it was, the view now shows nothing but an error code.
        onError={() => props.onLoadError?.()}
        onHttpError={({ nativeEvent }) => reportRefusal(nativeEvent.url)}
        onNavigationStateChange={({ url }) => props.onNavigate?.(url)}
        onScroll={({ nativeEvent }) => props.onScroll?.(nativeEvent.contentOffset.y)}
      />
    </Suspense>
  );
}

const mediaProps: VendorProps = {
  allowsFullscreenVideo: true,
  allowsInlineMediaPlayback: true,
  mediaPlaybackRequiresUserAction: false,
};

/** Nothing while a page that wants headers is on its way. */
function useFirstPage(source: WebViewSource, onLoadError?: () => void): VendorProps['source'] {
  const { uri, headers } = 'uri' in source ? source : {};
  const request = headers && uri && JSON.stringify({ uri, headers });
  const [answer, setAnswer] = useState<{ request: string; page: VendorProps['source'] }>();
  const fail = useEffectEvent(() => onLoadError?.());

  useEffect(() => {
    if (!request) return undefined;
    const controller = new AbortController();
    openWithHeaders(JSON.parse(request), controller.signal).then(
      (page) => setAnswer({ request, page }),
      () => controller.signal.aborted || fail(),
    );
    return () => controller.abort();
  }, [request]);

  if (!request) return toVendorSource(source);
  return answer?.request === request ? answer.page : undefined;
}

function toVendorSource(source: WebViewSource): VendorProps['source'] {
  if ('uri' in source) return { uri: source.uri };
  if ('html' in source) return { html: source.html };
  // Video hosts refuse a page that can't say where it is from.
  return { html: embeddedVideoPage, baseUrl: buildSettings.RN_WEB_SITE_URL };
}
