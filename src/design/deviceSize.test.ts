import { Dimensions } from 'react-native';

import { deviceInfo } from '#/platform/deviceInfo';

import { isDisplayZoomEnabled, isSmallDevice } from './deviceSize';

jest.mock('#/platform/deviceInfo', () => ({ deviceInfo: {} }));
jest.mock('#/analytics/errors', () => ({ trackError: jest.fn() }));

it.each([
  ['iPhone8,4', 568, { isSmall: true, isZoomed: false }],
  ['iPhone12,8', 667, { isSmall: false, isZoomed: false }],
  ['iPhone10,2', 667, { isSmall: false, isZoomed: true }],
  ['Pixel 9', 500, { isSmall: false, isZoomed: false }],
])('%s with a window %i high is %j', (modelId, height, expected) => {
  Object.assign(deviceInfo, { modelId });
  Dimensions.set({ window: { width: 320, height, scale: 2, fontScale: 1 }, screen: Dimensions.get('screen') });
  expect({ isSmall: isSmallDevice(), isZoomed: isDisplayZoomEnabled() }).toEqual(expected);
});
