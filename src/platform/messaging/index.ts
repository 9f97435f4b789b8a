export { localMessaging as messaging } from './local';
