import { lazy, Suspense, useImperativeHandle, useRef } from 'react';
import type { WebView as VendorWebView, WebViewProps as VendorProps } from 'react-native-webview';

import { buildSettings } from '../buildSettings';
import { embeddedVideoPage } from './embeddedVideoPage';
import { isWebAddress } from './isWebAddress';
import type { WebViewProps, WebViewSource } from './types';

const PhoneWebView = lazy(() => import('react-native-webview'));

export function WebView({ ref, source, mayOpen, playsMedia, isolated = false, onMessage, ...props }: WebViewProps) {
  const view = useRef<VendorWebView>(null);
  useImperativeHandle(ref, () => ({ runScript: (code) => view.current?.injectJavaScript(`${code};true`) }));

  return (
    <Suspense fallback={null}>
      <PhoneWebView
        ref={view}
        source={toVendorSource(source)}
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

function toVendorSource(source: WebViewSource): VendorProps['source'] {
  if ('uri' in source) return { uri: source.uri };
  if ('html' in source) return { html: source.html };
  // Video hosts refuse a page that can't say where it is from.
  return { html: embeddedVideoPage, baseUrl: buildSettings.RN_WEB_SITE_URL };
}
