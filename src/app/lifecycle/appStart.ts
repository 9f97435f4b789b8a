import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { prefetchQuery } from '#/base/queries/queryClient';
import { useQuery } from '#/base/queries/useQuery';
import { startState } from '#/base/signals';
import { appState } from '#/platform/appState';

import { appLifecycleService } from './appLifecycleService';

const ONCE = { staleTime: Infinity, cacheTime: Infinity };

/** Runs the start-up sequence once. A run that failed is repeated on reconnect and on return to the foreground. */
export function useAppMounted() {
  return useQuery(['appMounted'], start, ONCE);
}

/** Begins start-up before there is a screen for it. Never fails. */
export function beginStart(): Promise<void> {
  return prefetchQuery(['appMounted'], start, ONCE);
}

async function start(): Promise<null> {
  if (startState.appMounting === 'in-progress') {
    addSentryBreadcrumb({ message: 'App mouting is already in progress', data: { appState: appState.current() } });
    return null;
  }
  try {
    await appLifecycleService.appMounted();
    return null;
  } catch (error) {
    trackError(error);
    throw error;
  }
}
