import { useState } from 'react';

import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { WebView } from '#/platform/webView';
import type { WebViewProps } from '#/platform/webView/types';

/** A web view that says so while its page is on the way. */
export function WaitingWebView(props: WebViewProps) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <>
      <WebView {...props} onLoadEnd={() => setIsLoaded(true)} />
      <LoadingOverlay visible={!isLoaded} />
    </>
  );
}
