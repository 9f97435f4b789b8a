import type { GetAdvertisingId } from './types';

export const getAdvertisingId: GetAdvertisingId = async () => {
  const tracking = await import('expo-tracking-transparency');
  const id = tracking.getAdvertisingId();
  return id ? { id } : { id: null, reason: 'restricted' };
};
