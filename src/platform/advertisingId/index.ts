import type { GetAdvertisingId } from './types';

/** Browsers have none. */
export const getAdvertisingId: GetAdvertisingId = async () => ({ id: null, reason: 'restricted' });
