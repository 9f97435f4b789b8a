/** Trials can't be sorted by distance: nobody knows from where. */
export class LocationError extends Error {
  override name = 'LocationError';

  constructor(readonly originalError: unknown) {
    super('no location');
  }
}

export function isLocationError(error: unknown): error is LocationError {
  return error instanceof LocationError;
}
