/*
 * Keeps the flags that record how far a person has come in the community, and the one way to set
 * them. The provider loads them per user id into the query cache and hands them down by context.
 * Setting one goes through a mutation that posts the event and then merges the flag into the same
 * cache entry, so readers change without a refetch. When that merge happens, and what a failure
 * leads to, depends on the list the event is in. Code that sets flags must run below the provider.
 */
import { useMutation } from '@tanstack/react-query';
import { createContext, type PropsWithChildren, useContext } from 'react';

import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';
import { afterStartUp } from '#/base/signals';
import { showAlert } from '#/platform/alerts';
import { useUserProfile } from '#/user/useUserProfile';

/** What the backend remembers of a person's way into the community. */
export const CommunityActionableEvents = [
  'hasClickedCommunityModalCta',
  'hasOnboardedCommunity',
  'hasAcceptedCommunityGuidelines',
  'hasConfirmedCommunityProfile',
  'hasSeenCommunityEnabled',
  'hasSeenPersonalizedTopicTip',
] as const;

/**
 * Derived from the list, so a name added there extends this type and the runtime check together.
 */
export type CommunityActionableEvent = (typeof CommunityActionableEvents)[number];

/** Shown as set once the backend has confirmed them; a failure asks the person to try again. */
export const CriticalCommunityActionableEvents: readonly CommunityActionableEvent[] = [
  'hasOnboardedCommunity',
  'hasConfirmedCommunityProfile',
];

/** Shown as set at once. */
export const NonCriticalCommunityActionableEvents: readonly CommunityActionableEvent[] = [
  'hasAcceptedCommunityGuidelines',
  'hasSeenCommunityEnabled',
  'hasSeenPersonalizedTopicTip',
];

export type CommunityActionableEventFlags = { [Name in CommunityActionableEvent]?: boolean };

/**
 * Takes `unknown`, which `includes` on a typed array would not accept.
 */
const isOneOf = (names: readonly CommunityActionableEvent[], name: unknown) => names.some((known) => known === name);

export function isCommunityActionableEvent(name: unknown): name is CommunityActionableEvent {
  return isOneOf(CommunityActionableEvents, name);
}

/**
 * An event can be in neither group: `hasClickedCommunityModalCta` gives false here and in the
 * non-critical check, so it is set on success and its failure is only tracked.
 */
export function isCommunityActionableEventCritical(name: unknown): boolean {
  return isOneOf(CriticalCommunityActionableEvents, name);
}

export function isCommunityActionableEventNonCritical(name: unknown): boolean {
  return isOneOf(NonCriticalCommunityActionableEvents, name);
}

interface Community {
  communityActionableEvents: CommunityActionableEventFlags;
  /** Changes the cached flags only; `useSetCommunityActionableEvent` tells the backend too. */
  setCommunityActionableEvents: (flags: CommunityActionableEventFlags) => void;
}

/**
 * One shared object for the context default, the query and empty answers. Nobody may write into
 * it; changes are merged into a new object.
 */
const NO_FLAGS: CommunityActionableEventFlags = {};

export const CommunityContext = createContext<Community>({
  communityActionableEvents: NO_FLAGS,
  // Reading outside the provider just shows no flags, while writing throws, because there is no
  // cache entry to change.
  setCommunityActionableEvents: () => {
    throw new Error('setCommunityActionableEvents called outside CommunityContext.Provider');
  },
});

export function CommunityProvider({ children }: PropsWithChildren) {
  const { id } = useUserProfile();
  const queryKey: AppQueryKeys = ['communityActionableEvents', id];
  const { data = NO_FLAGS } = useQuery(queryKey, fetchCommunityActionableEvents, {
    enabled: Boolean(id),
    initialData: NO_FLAGS,
    keepPreviousData: true,
  });
  const setCommunityActionableEvents = (flags: CommunityActionableEventFlags) => {
    // Merges instead of replacing: `{ a: true }` with `{ b: true }` gives both. Spreading an
    // undefined `current` is fine too.
    setQueryData<CommunityActionableEventFlags>(queryKey, (current) => ({ ...current, ...flags }));
  };
  return (
    <CommunityContext.Provider value={{ communityActionableEvents: data, setCommunityActionableEvents }}>
      {children}
    </CommunityContext.Provider>
  );
}

export function useCommunityContext(): Community {
  return useContext(CommunityContext);
}

/** Sets a flag for good. The promise rejects when that failed, after the person has been asked to try again. */
export function useSetCommunityActionableEvent() {
  const { setCommunityActionableEvents } = useCommunityContext();
  const { mutateAsync, isPending } = useMutation({
    mutationKey: ['mutateCommunityActionableEvents'],
    mutationFn: async (eventName: CommunityActionableEvent) => {
      if (!isCommunityActionableEvent(eventName)) throw new Error(`Invalid community actionable event: ${eventName}`);
      // Set before the request, and not taken back here if that fails.
      if (isCommunityActionableEventNonCritical(eventName)) setCommunityActionableEvents({ [eventName]: true });
      await sendCommunityActionableEvent(eventName);
      return eventName;
    },
    // The first write for critical events; for those set above it repeats the same value.
    onSuccess: (eventName) => setCommunityActionableEvents({ [eventName]: true }),
    // Failures of non-critical events end with the tracking; the person isn't troubled with them.
    onError: (error, eventName) => {
      trackError(error);
      if (isCommunityActionableEventCritical(eventName) || !isCommunityActionableEvent(eventName)) {
        askToRetry(() => mutateAsync(eventName));
      }
    },
  });
  // The async variant, so callers can wait for the backend and must deal with a rejection.
  return { setCommunityActionableEvent: mutateAsync, isLoading: isPending };
}

/**
 * Waits for the start-up before it looks for a session. Without one it sends no request and
 * answers as if nothing were set.
 */
async function fetchCommunityActionableEvents(): Promise<CommunityActionableEventFlags> {
  await afterStartUp();
  if (!(await hasSession())) return NO_FLAGS;
  const { data } = await apiClient.get<CommunityActionableEventFlags | null>(
    '/resource/stream-chat/community-actionable-events',
  );
  return data ?? NO_FLAGS;
}

function sendCommunityActionableEvent(eventName: CommunityActionableEvent) {
  const path = '/resource/stream-chat/set-community-actionable-event';
  return apiClient.post(path, { eventName }, { retries: 0, isRepeatable: true });
}

/**
 * Nobody waits for the alert: the first promise rejects whatever is pressed. A retry that works
 * sets the flag, but doesn't resume what the first caller was doing.
 */
function askToRetry(retry: () => Promise<unknown>) {
  showAlert({
    title: 'Error',
    message: 'For some reason, we could not send your request. Please try again.',
    buttons: [
      // A failed retry has reported itself and asked again.
      { text: 'Retry', onPress: () => void retry().catch(() => {}) },
      { text: 'Cancel', style: 'cancel' },
    ],
  });
}
