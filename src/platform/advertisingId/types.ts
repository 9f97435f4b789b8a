export type AdvertisingIdAnswer =
  | { id: string }
  /** "notDetermined": the person hasn't been asked yet; "restricted": tracking is turned off. */
  | { id: null; reason: 'notDetermined' | 'restricted' };

/** Rejects when the phone's service fails. */
export type GetAdvertisingId = () => Promise<AdvertisingIdAnswer>;
