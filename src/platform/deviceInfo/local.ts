import Constants from 'expo-constants';

import { openTextStore } from '../browserStorage';
import { random } from '../random';
import type { DeviceInfo } from './types';

const USUAL_TEXT_SIZE = 16;

const device = openTextStore('device');

/** Read once: each time, the browser has to lay out the page for it. */
let fontScale: number | undefined;

function readFontScale(): number {
  if (typeof document === 'undefined') return 1;
  return parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL_TEXT_SIZE;
}

export const localDeviceInfo: DeviceInfo = {
  readableVersion: Constants.expoConfig?.version ?? '',
  bundleId: 'com.zorvane.app',
  get uniqueId() {
    const known = device.get('id');
    if (known) return known;
    const id = random.uuid();
    device.set('id', id);
    return id;
  },
  modelId: 'browser',
  osVersion: 'browser',
  get fontScale() {
    return (fontScale ??= readFontScale());
  },
  userAgent: async () => globalThis.navigator?.userAgent ?? '',
};
