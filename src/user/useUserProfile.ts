import { useMutation } from '@tanstack/react-query';

import { trackError } from '#/analytics/errors';
import { refetchQueries } from '#/base/queries/queryClient';
import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';
import { appGuardChecksComplete, startState } from '#/base/signals';
import { MINUTE_MILLIS } from '#/base/time';

import { userDataService } from './userDataService';
import type { UserChanges, UserProfileData } from './userProfile';

/** A medication that the user takes now, and one moved to the past. */
export const MEDICATION_STATUS_ENABLED = 'enabled';
export const MEDICATION_STATUS_DISABLED = 'disabled';

/** One object, so that nothing redraws or runs again for a profile that isn't there. */
const NO_PROFILE: Partial<UserProfileData> = {};

export function useUserProfileQuery() {
  return useQuery<UserProfileData | null>(['userProfile'], fetchUserProfile, {
    keepPreviousData: true,
    staleTime: MINUTE_MILLIS,
    refetchInterval: MINUTE_MILLIS,
  });
}

/** The signed-in user's profile; an empty record while there is none. */
export function useUserProfile(): Partial<UserProfileData> {
  return useUserProfileQuery().data ?? NO_PROFILE;
}

/** Changes fields of the profile on the backend: `mutate({ state: 'TX' })`. */
export function useUserUpdate() {
  const { id } = useUserProfile();
  return useMutation({
    mutationKey: ['updateUser', id],
    mutationFn: async (changes: UserChanges) => {
      if (!id) throw new Error('Attempted to update user without a user ID');
      return userDataService.userEdit(changes, id);
    },
    onError: (cause) => trackError(new Error('Error updating user', { cause }), undefined, { reportToAmplitude: false }),
    // Nobody waits for it: the change itself is stored by now, or has failed.
    onSettled: () => void refetchQueries(['userProfile']),
  });
}

/** Null for whoever isn't signed in. */
export async function fetchUserProfile(): Promise<UserProfileData | null> {
  await appGuardChecksComplete;
  if (startState.hasFailedAppGuardChecks || !(await hasSession())) return null;
  return userDataService.getUserProfile();
}
