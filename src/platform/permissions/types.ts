export type Permission = 'notifications' | 'appTracking' | 'location' | 'fineLocation' | 'camera' | 'photoLibrary';

/** "denied" can still be asked for, "blocked" only be changed in the phone's settings; "unavailable" doesn't exist here. */
export type PermissionStatus = 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked';

export interface Permissions {
  check(permission: Permission): Promise<PermissionStatus>;
  /** Shows the phone's question and gives the status after it. */
  request(permission: Permission): Promise<PermissionStatus>;
}
