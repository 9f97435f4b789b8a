import { useState } from 'react';

import type { UserLocation } from '#/records/careTeam/locationService';

/** About half a mile. */
const SAME_PLACE_DEGREES = 0.01;

/** The place that the list is made for. Each new one is a new list, so small steps and a wavering reading don't count. */
export function useSettledLocation(location: UserLocation | null | undefined): UserLocation | undefined {
  const [settled, setSettled] = useState(location);
  if (location && !(settled && isSamePlace(location, settled))) setSettled(location);
  return settled ?? undefined;
}

function isSamePlace(one: UserLocation, other: UserLocation): boolean {
  return (['latitude', 'longitude'] as const).every((name) => Math.abs(one[name] - other[name]) <= SAME_PLACE_DEGREES);
}
