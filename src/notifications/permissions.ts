import { logAnalyticsEvent } from '#/analytics/events';
import { useQuery } from '#/base/queries/useQuery';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { arePushNotificationsEnabled } from '#/notifications/pushPermission';
import { permissions } from '#/platform/permissions';
import type { Permission, PermissionStatus } from '#/platform/permissions/types';

export interface PermissionType {
  /** Begins the names of the events about the phone's question. */
  featureName: string;
  /** Begins the names of the two user properties that hold the answer. */
  permissionUserPropertyPrefix: string;
  permission: Permission;
}

export const SupportedPermissions = Object.freeze({
  PushNotifications: {
    featureName: 'PushNotifications',
    permissionUserPropertyPrefix: 'pushNotifications',
    permission: 'notifications',
  },
  AppTrackingTransparency: {
    featureName: 'AppTrackingTransparency',
    permissionUserPropertyPrefix: 'tracking',
    permission: 'appTracking',
  },
  Location: { featureName: 'Location', permissionUserPropertyPrefix: 'location', permission: 'location' },
  FineLocation: { featureName: 'FineLocation', permissionUserPropertyPrefix: 'fineLocation', permission: 'fineLocation' },
  Camera: { featureName: 'Camera', permissionUserPropertyPrefix: 'camera', permission: 'camera' },
  PhotoLibrary: { featureName: 'PhotoLibrary', permissionUserPropertyPrefix: 'photoLibrary', permission: 'photoLibrary' },
} satisfies Record<string, PermissionType>);

const PROMPT_ANSWERS: Partial<Record<PermissionStatus, string>> = { granted: 'Allow', limited: 'Allow', blocked: 'Deny' };

/** Shows the phone's question unless it has been answered for good, and records how the permission stands. */
export async function requestPermission(type: PermissionType): Promise<void> {
  const { featureName, permissionUserPropertyPrefix: prefix, permission } = type;
  const statusBefore = await permissions.check(permission);
  const isPromptShown = statusBefore === 'denied';
  const status = isPromptShown ? await permissions.request(permission) : statusBefore;

  await setAnalyticsUserProperties({
    [`${prefix}Enabled`]: status === 'granted' || status === 'limited',
    [`${prefix}PermissionStatus`]: status,
  });
  if (!isPromptShown) return;
  logAnalyticsEvent(`${featureName}-PermissionAlert-View`, {});
  const answer = PROMPT_ANSWERS[status];
  if (answer) logAnalyticsEvent(`${featureName}-PermissionAlert-${answer}`, {});
}

export function handleAppTrackingTransparencyPrompt(): Promise<void> {
  return requestPermission(SupportedPermissions.AppTrackingTransparency);
}

/** How a permission stands, without a question. Pushes have `useArePushNotificationsEnabled`; here they give null. */
export function usePermissionStatusQuery({ featureName, permission }: PermissionType) {
  return useQuery(['permissionCheck', featureName], () =>
    permission === 'notifications' ? null : permissions.check(permission),
  );
}

/** False while the answer is unknown. */
export function useArePushNotificationsEnabled(): boolean {
  return useQuery(['arePushNotificationsEnabled'], arePushNotificationsEnabled).data ?? false;
}
