import { useState, useSyncExternalStore } from 'react';

/**
 * A value that lives beside React's state: whoever holds it is not redrawn when it changes, only those who watch it.
 * Contexts of the app root carry these, so that a toast or a footer's height does not redraw every screen.
 */
export type Watched<T> = {
  get: () => T;
  set: (next: T) => void;
  subscribe: (listener: () => void) => () => void;
};

export function createWatched<T>(initial: T): Watched<T> {
  let value = initial;
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    set: (next) => {
      if (Object.is(next, value)) return;
      value = next;
      listeners.forEach((listener) => listener());
    },
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** Creates something once for the life of the calling component. */
export function useOnce<T>(create: () => T): T {
  return useState(create)[0];
}

export function useWatched<T>(watched: Watched<T>): T;
export function useWatched<T, Selected>(watched: Watched<T>, select: (value: T) => Selected): Selected;
export function useWatched<T, Selected>(watched: Watched<T>, select?: (value: T) => Selected) {
  const read = () => (select ? select(watched.get()) : watched.get());
  return useSyncExternalStore(watched.subscribe, read, read);
}
