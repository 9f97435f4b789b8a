/** Decimal degrees. */
export interface Position {
  latitude: number;
  longitude: number;
}

/**
 * Where the device is, roughly. Never asks for permission: without one, and when it takes too long, it rejects. Null on
 * a device that has no way to find out.
 */
export type GetPosition = () => Promise<Position | null>;
