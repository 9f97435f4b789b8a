export interface UserLocation {
  latitude: number;
  longitude: number;
}

export interface GeolocationOptions {
  /** Takes the stored location when there is one. */
  cacheFirst?: boolean;
  /** Takes the stored location when no new one can be had. */
  cacheFallback?: boolean;
}

/** Where the person is, roughly. */
export const locationService = {
  async getGeolocation(_options: GeolocationOptions = {}): Promise<UserLocation | undefined> {
    return undefined;
  },
  getStoredLocation(): UserLocation | undefined {
    return undefined;
  },
};
