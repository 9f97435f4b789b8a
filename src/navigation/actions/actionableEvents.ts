import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

import { apiClient } from '#/base/api/apiClient';
import type { HttpResponse } from '#/base/api/http';
import { queryClient } from '#/base/queries/queryClient';

/** Tells the backend a fact that it acts on. The caller handles a failure. */
export function recordActionableEvent(
  eventName: string,
  eventData: Record<string, unknown> = {},
  skipQueue = false,
): Promise<HttpResponse<unknown>> {
  return apiClient.post('/actionable-events', { eventName, eventData, skipQueue });
}

export async function createPageVisitEvent(controllerName: string, pageName: string): Promise<void> {
  await apiClient.post('/actionable-event/pageVisit', { controllerName, pageName });
}

/** Posts a page visit at each focus of the calling screen, and when a dependency changes in value while it has focus. */
export function useCreatePageVisitEvent(controllerName: string, pageName: string, dependencies: readonly unknown[]): void {
  const dependenciesText = JSON.stringify(dependencies);
  useFocusEffect(
    useCallback(() => {
      void dependenciesText; // A change of it is a new visit.
      postPageVisit(controllerName, pageName);
    }, [controllerName, pageName, dependenciesText]),
  );
}

/** Straight through the cache: the kit's hook would redraw the screen at each step of the request. */
function postPageVisit(controllerName: string, pageName: string): void {
  queryClient
    .getMutationCache()
    .build(queryClient, {
      mutationKey: ['createPageVisitEvent', controllerName, pageName],
      mutationFn: () => createPageVisitEvent(controllerName, pageName),
    })
    .execute(undefined)
    .catch(() => {}); // The next visit posts again.
}
