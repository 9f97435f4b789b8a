import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type WebViewSource =
  /** The headers go to that address only, nowhere it leads to. A browser's frame sends none. */
  | { uri: string; headers?: Record<string, string> }
  | { html: string }
  /** The app's own page with a full-size frame "playerFrame" for embedded videos. */
  | { page: 'embeddedVideo' };

export interface WebViewHandle {
  runScript(code: string): void;
}

export interface WebViewMessage {
  text: string;
  /** Address of the page that sent it. */
  pageAddress: string;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  source: WebViewSource;
  userAgent?: string;
  scalesPageToFit?: boolean;
  scrollEnabled?: boolean;
  /** Videos play inside the page, start by themselves and may fill the screen. */
  playsMedia?: boolean;
  /** For other people's HTML: no cookies or storage are shared with it. */
  isolated?: boolean;
  /** Pages reach the app only when this is given. */
  onMessage?(message: WebViewMessage): void;
  onLoadStart?(): void;
  /** From 0 to 1. */
  onLoadProgress?(progress: number): void;
  onLoadEnd?(): void;
  /** A page didn't come, or the server refused that of `source`. */
  onLoadError?(): void;
  /** Each address that the view goes to. */
  onNavigate?(address: string): void;
  /** Asked before the page goes to an address; false keeps the page. */
  mayOpen?(address: string): boolean;
  onScroll?(offsetY: number): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
