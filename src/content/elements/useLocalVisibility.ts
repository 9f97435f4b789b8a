import { useArePushNotificationsEnabled } from '#/notifications/permissions';

/** Rules by which the phone itself decides whether an element is shown. */
export const LocalVisibility = {
  PushNotificationsEnabled: 'device.pushNotificationsEnabled',
  PushNotificationsDisabled: 'device.pushNotificationsDisabled',
} as const;

/** Any other rule, or none, shows the element. */
export function useLocalVisibility(rule: unknown): boolean {
  const arePushesAllowed = useArePushNotificationsEnabled();
  if (rule === LocalVisibility.PushNotificationsEnabled) return arePushesAllowed;
  return rule !== LocalVisibility.PushNotificationsDisabled || !arePushesAllowed;
}
