import type { Position } from '#/platform/location/types';

import type { ClinicalTrialSite } from '../clinicalTrial';

/** Where a site lies; nothing without two coordinates. */
export function positionOf({ location }: ClinicalTrialSite): Position | undefined {
  const { coordinates = [] } = location ?? {};
  const [longitude, latitude] = coordinates.map((one) => parseFloat(String(one)));
  if (coordinates.length !== 2 || longitude === undefined || latitude === undefined) return undefined;
  return Number.isFinite(longitude) && Number.isFinite(latitude) ? { latitude, longitude } : undefined;
}
