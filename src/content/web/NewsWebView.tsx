/*
 * Configures the shared bookmarkable page for articles: bookmark type `news`, `link` as the
 * address field, and `shareNews` for sharing.
 */
import { shareNews } from '../sharing';

import { BookmarkableWebPage } from './BookmarkableWebPage';

/** Route "NewsWebView": a news article. */
export function NewsWebView() {
  return (
    <BookmarkableWebPage
      testID="NewsWebViewScreen"
      bookmarkType="news"
      addressField="link"
      noAddressError="Cannot bookmark a news article in a webview without a uri"
      share={shareNews}
    />
  );
}
