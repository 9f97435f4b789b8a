import { mmkvService } from '#/base/storage/mmkvService';
import type { Position } from '#/platform/location/types';

import { getGoogleMapsGeolocation, getLocation } from './locationRequests';

export type UserLocation = Position;

interface LocationOptions {
  /** A stored location will do; without one, the device is asked. */
  cacheFirst?: boolean;
  /** Gives the stored location when the answer holds none. A request that fails rejects all the same. */
  cacheFallback?: boolean;
}

const store = () => mmkvService.getStorage('location-service');

/** Where the device is, and where it was last: that is kept for whoever uses the device. */
export class LocationService {
  get latitude(): number | undefined {
    return store().getNumber('latitude');
  }

  set latitude(value: unknown) {
    keep('latitude', value);
  }

  get longitude(): number | undefined {
    return store().getNumber('longitude');
  }

  set longitude(value: unknown) {
    keep('longitude', value);
  }

  updatedStoredLocation({ latitude, longitude }: UserLocation): void {
    this.longitude = longitude;
    this.latitude = latitude;
  }

  getStoredLocation(): UserLocation | undefined {
    const { latitude, longitude } = this;
    return latitude === undefined || longitude === undefined ? undefined : { latitude, longitude };
  }

  hasStoredLocation(): boolean {
    return this.getStoredLocation() !== undefined;
  }

  /** By the network, which needs no permission. */
  getGoogleMapsGeolocation(options?: LocationOptions): Promise<UserLocation | undefined> {
    return this.locate(options, async () => {
      const answer = await getGoogleMapsGeolocation();
      return { latitude: answer?.location?.lat, longitude: answer?.location?.lng };
    });
  }

  /** By the device's own position: rejects when it may not be read. */
  getGeolocation(options?: LocationOptions): Promise<UserLocation | undefined> {
    return this.locate(options, async () => (await getLocation()).region);
  }

  private async locate(
    { cacheFirst = false, cacheFallback = false }: LocationOptions = {},
    ask: () => Promise<{ latitude?: unknown; longitude?: unknown } | null>,
  ): Promise<UserLocation | undefined> {
    const stored = cacheFirst ? this.getStoredLocation() : undefined;
    if (stored) return stored;
    const { latitude, longitude } = (await ask()) ?? {};
    if (typeof latitude !== 'number' || typeof longitude !== 'number') {
      return cacheFallback ? this.getStoredLocation() : undefined;
    }
    this.updatedStoredLocation({ latitude, longitude });
    return { latitude, longitude };
  }
}

export const locationService = new LocationService();

function keep(key: 'latitude' | 'longitude', value: unknown): void {
  if (typeof value === 'number') store().set(key, value);
  else store().delete(key);
}
