import { requireNativeModule } from 'expo';
import { applicationId, getAndroidId, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { modelName } from 'expo-device';
import { PixelRatio, Platform } from 'react-native';

import type { DeviceInfo } from './types';

export const deviceInfo: DeviceInfo = {
  readableVersion: `${nativeApplicationVersion}.${nativeBuildVersion}`,
  bundleId: applicationId ?? '',
  get uniqueId() {
    return getAndroidId();
  },
  modelId: modelName ?? '',
  osVersion: Platform.Version,
  get fontScale() {
    return PixelRatio.getFontScale();
  },
  userAgent: () => requireNativeModule<{ getUserAgent(): Promise<string> }>('WebAgent').getUserAgent(),
};
