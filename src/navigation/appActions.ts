import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { setQueryData } from '#/base/queries/queryClient';
import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';
import { storeCopy } from '#/base/storage/userCopies';

import { type AppActionsPayload, isAppActionsPayload } from './actions/dataDrivenAction';

export class AppActionsDataService {
  /** Keeps the bundle in the cache and on the device. */
  async getAppActions(): Promise<AppActionsPayload | null> {
    const { data: body } = await apiClient.get<{ data?: AppActionsPayload | null } | null>('/app-actions', { mayBeEmpty: true });
    const appActions = body?.data || null;
    if (isAppActionsPayload(appActions)) {
      setQueryData(['appActions'], appActions);
      storeCopy('appActions', appActions);
      addSentryBreadcrumb({ message: 'getAppActions caching data' });
    } else {
      addSentryBreadcrumb({
        message: 'unexpected response from /app-actions',
        level: 'warning',
        data: { appActions },
      });
    }
    return appActions;
  }
}

export const appActionsDataService = new AppActionsDataService();

/** Fetches the bundle again; null without a session or when that fails. Never rejects. */
export async function reloadAppActionsAsync(): Promise<AppActionsPayload | null> {
  try {
    return await fetchAppActions();
  } catch (error) {
    trackError(error);
    return null;
  }
}

/** Fetches once; after that the bundle changes only when somebody refetches or reloads it. */
export function useAppActionsQuery() {
  return useQuery(['appActions'], fetchAppActions, {
    keepPreviousData: true,
    staleTime: Infinity,
    cacheTime: Infinity,
    refetchOnMount: false,
    refetchOnReconnect: false,
    refetchOnWindowFocus: false,
  });
}

export function useAppActions(): AppActionsPayload | null | undefined {
  return useAppActionsQuery().data;
}

export function useNamedActions(): AppActionsPayload['namedActions'] {
  return useAppActions()?.namedActions;
}

export function useStatusFlags(): AppActionsPayload['statusFlags'] {
  return useAppActions()?.statusFlags;
}

export function useGenomicIntroAction(): AppActionsPayload['genomicIntro'] {
  return useAppActions()?.genomicIntro;
}

export async function fetchAppActions(): Promise<AppActionsPayload | null> {
  return (await hasSession()) ? appActionsDataService.getAppActions() : null;
}
