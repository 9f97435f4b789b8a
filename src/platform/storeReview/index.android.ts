import { deviceInfo } from '../deviceInfo';
import { linkOpener } from '../linkOpener';
import type { AskForRating } from './types';

export const askForRating: AskForRating = async ({ preferInApp }) => {
  const { isAvailableAsync, requestReview } = await import('expo-store-review');
  if (preferInApp && (await isAvailableAsync())) await requestReview();
  else await linkOpener.openURL(`market://details?id=${deviceInfo.bundleId}&showAllReviews=true`);
};
