import { applicationId, getAndroidId, nativeApplicationVersion } from 'expo-application';
import Constants from 'expo-constants';
import { modelName } from 'expo-device';
import { PixelRatio, Platform } from 'react-native';

import type { DeviceInfo } from './types';

export const deviceInfo: DeviceInfo = {
  readableVersion: nativeApplicationVersion ?? '',
  bundleId: applicationId ?? '',
  get uniqueId() {
    return getAndroidId();
  },
  modelId: modelName ?? '',
  osVersion: Platform.Version,
  get fontScale() {
    return PixelRatio.getFontScale();
  },
  userAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
};
