import { useQuery, type QueryOptions } from '#/base/queries/useQuery';
import type { CognitoUser } from '#/base/session/types';

import { userDataService } from './userDataService';

/** The person signed in to the user pool. With `catchError` a failure counts as nobody. */
export function useCognitoUserQuery({
  catchError = false,
  ...options
}: QueryOptions<CognitoUser | null> & { catchError?: boolean } = {}) {
  return useQuery(['cognitoUser'], () => userDataService.getCognitoUser(catchError), {
    keepPreviousData: true,
    staleTime: Infinity,
    cacheTime: Infinity,
    ...options,
  });
}

export function useCognitoUser(): CognitoUser | null | undefined {
  return useCognitoUserQuery().data;
}

export function useUserIsLoggedIn(): { data: boolean; isLoading: boolean } {
  const { data, isPending } = useCognitoUserQuery();
  return { data: Boolean(data), isLoading: isPending };
}
