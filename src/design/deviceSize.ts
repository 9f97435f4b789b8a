import { Dimensions } from 'react-native';

import { trackError } from '#/analytics/errors';
import { deviceInfo } from '#/platform/deviceInfo';

export const IOS_DEVICE_MODELS: Partial<Record<string, string>> = {
  'iPhone7,1': 'iPhone 6 Plus',
  'iPhone7,2': 'iPhone 6',
  'iPhone8,1': 'iPhone 6s',
  'iPhone8,2': 'iPhone 6s Plus',
  'iPhone8,4': 'iPhone SE',
  'iPhone9,1': 'iPhone 7',
  'iPhone9,3': 'iPhone 7',
  'iPhone9,2': 'iPhone 7 Plus',
  'iPhone9,4': 'iPhone 7 Plus',
  'iPhone10,3': 'iPhone X',
  'iPhone10,6': 'iPhone X',
  'iPhone10,1': 'iPhone 8',
  'iPhone10,4': 'iPhone 8',
  'iPhone10,2': 'iPhone 8 Plus',
  'iPhone10,5': 'iPhone 8 Plus',
  'iPhone11,2': 'iPhone XS',
  'iPhone11,4': 'iPhone XS Max',
  'iPhone11,6': 'iPhone XS Max',
  'iPhone11,8': 'iPhone XR',
  'iPhone12,1': 'iPhone 11',
  'iPhone12,3': 'iPhone 11 Pro',
  'iPhone12,5': 'iPhone 11 Pro Max',
  'iPhone13,1': 'iPhone 12 mini',
  'iPhone13,2': 'iPhone 12',
  'iPhone13,3': 'iPhone 12 Pro',
  'iPhone13,4': 'iPhone 12 Pro Max',
  'iPhone12,8': 'iPhone SE',
};

/** Screen heights in points, as long as display zoom is off. */
export const IOS_DEVICE_HEIGHTS: Partial<Record<string, number>> = {
  'iPhone7,1': 847,
  'iPhone7,2': 667,
  'iPhone8,1': 667,
  'iPhone8,2': 847,
  'iPhone8,4': 568,
  'iPhone9,1': 667,
  'iPhone9,3': 667,
  'iPhone9,2': 847,
  'iPhone9,4': 847,
  'iPhone10,3': 812,
  'iPhone10,6': 812,
  'iPhone10,1': 667,
  'iPhone10,4': 667,
  'iPhone10,2': 736,
  'iPhone10,5': 736,
  'iPhone11,2': 812,
  'iPhone11,4': 896,
  'iPhone11,6': 896,
  'iPhone11,8': 896,
  'iPhone12,1': 896,
  'iPhone12,3': 812,
  'iPhone12,5': 896,
  'iPhone13,1': 812,
  'iPhone13,2': 844,
  'iPhone13,3': 844,
  'iPhone13,4': 926,
  'iPhone12,8': 667,
};

const SMALL_DEVICE_HEIGHT = 568;

/** Answers for the phone models listed here; every other device counts as large. */
export function isSmallDevice() {
  const { modelId } = deviceInfo;
  if (!IOS_DEVICE_MODELS[modelId]) return false;
  const height = IOS_DEVICE_HEIGHTS[modelId];
  if (height) return height <= SMALL_DEVICE_HEIGHT;
  trackError(new Error(`Could not find device height for ${modelId}. Please update device list.`));
  return false;
}

/** Display zoom makes the window shorter than the phone's screen. */
export function isDisplayZoomEnabled() {
  const { modelId } = deviceInfo;
  const height = IOS_DEVICE_MODELS[modelId] && IOS_DEVICE_HEIGHTS[modelId];
  return height ? Dimensions.get('window').height < height : false;
}
