import { withinLimit } from '../withinLimit';
import type { GetPosition } from './types';

/** The phone itself may look for a position for minutes. */
const LONGEST_WAIT_MS = 10_000;

export const getPosition: GetPosition = async () => {
  const vendor = await import('expo-location').catch(() => null);
  if (!vendor) return null;
  const options = { accuracy: vendor.Accuracy.Balanced, mayShowUserSettingsDialog: false };
  const { coords } = await withinLimit(LONGEST_WAIT_MS, vendor.getCurrentPositionAsync(options));
  return { latitude: coords.latitude, longitude: coords.longitude };
};
