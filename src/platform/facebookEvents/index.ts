export { logLocalFacebookEvent as logFacebookAppEvent } from './local';
