export { localInAppBrowser as inAppBrowser } from './local';
