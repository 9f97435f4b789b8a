import { getQueryData } from '#/base/queries/queryClient';
import { buildSettings } from '#/platform/buildSettings';
import type { UserProfileData } from '#/user/userProfile';

/** The person's id on the activity-feed service: what they wrote themselves carries it. */
export function patientStreamId({ id, key }: Partial<UserProfileData>): string {
  if (id === undefined) return '';
  return buildSettings.RN_RELEASE_TYPE === 'local' ? `${id}-${key}` : String(id);
}

/** Whether the signed-in person is the author. It watches nothing, so that each of many posts may ask. */
export function isOwnId(authorId: string): boolean {
  return authorId !== '' && authorId === patientStreamId(getQueryData<UserProfileData | null>(['userProfile']) ?? {});
}
