import { deviceInfo } from '#/platform/deviceInfo';

/** Version and build number of the installed app. */
export const readableAppVersion = deviceInfo.readableVersion;

const appVersion = leadingVersion(readableAppVersion);

/** Major, minor and patch, without the build number. */
export function getAppVersion(): string {
  return appVersion;
}

function leadingVersion(text: string): string {
  const version = /^\d+\.\d+\.\d+/.exec(text)?.[0];
  if (!version) throw new Error(`semver not found for string ${text}`);
  return version;
}
