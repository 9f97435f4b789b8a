import { buildSettings } from '../buildSettings';
import { logLocalFacebookEvent } from './local';
import type { LogFacebookAppEvent } from './types';

const logEvent: LogFacebookAppEvent = async (name, parameters = {}) => {
  const { AppEventsLogger, Settings } = await import('react-native-fbsdk-next');
  Settings.initializeSDK();
  AppEventsLogger.logEvent(name, parameters);
};

export const logFacebookAppEvent = buildSettings.RN_FACEBOOK_APP_ID ? logEvent : logLocalFacebookEvent;
