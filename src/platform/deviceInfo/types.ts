export interface DeviceInfo {
  /** The app's version and build number, such as "6.0.0.42"; begins with three numbers. */
  readonly readableVersion: string;
  readonly bundleId: string;
  /** Stays the same for this app on this device. */
  readonly uniqueId: string;
  readonly modelId: string;
  readonly osVersion: string | number;
  /** How much larger than usual the person has asked texts to be; 1 is the usual size. */
  readonly fontScale: number;
  /** What the device's web pages call themselves. */
  userAgent(): Promise<string>;
}
