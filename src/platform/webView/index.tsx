export { LocalWebView as WebView } from './local';
