import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { BookmarkableWebPage } from './BookmarkableWebPage';

/** Route parameters of "GenericWebView" and "NewsWebView". */
export type GenericWebViewParams = {
  uri?: string;
  category?: string;
  /** Stored with a new bookmark. */
  bookmarkContent?: unknown;
  allowShare?: boolean;
  allowSave?: boolean;
  viewEvent?: string;
  fromNotificationOrDeepLink?: boolean;
  eventToTriggerBackNavigation?: string;
  appActionToExecuteOnBack?: DataDrivenAction;
};

/** Route "GenericWebView": any web page. */
export function GenericWebView() {
  return (
    <BookmarkableWebPage
      testID="GenericWebViewPage"
      bookmarkType="resources"
      addressField="uri"
      noAddressError="Cannot bookmark a resource in a webview without a uri"
    />
  );
}
