import { createContext, useContext, useEffect } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

import { toastService, type ToastContent, type ToastRequest } from './toastService';

export interface ToastEntry extends ToastContent {
  id: number;
}

interface ToastContext {
  queue: Watched<ToastEntry[]>;
  displayToast: (request: ToastRequest) => void;
  dismissToast: () => void;
}

function ignore() {}
const Context = createContext<ToastContext>({ queue: createWatched<ToastEntry[]>([]), displayToast: ignore, dismissToast: ignore });

export const ToastContextProvider = Context.Provider;

/** Called once by the app root. The value never changes: `useCurrentToast` watches the queue. */
export function useToastContextProviderValue(): ToastContext {
  const value = useOnce(createToastQueue);
  useEffect(() => {
    toastService.updateDisplayToastFnRef(value.displayToast);
    toastService.updateEmptyQueueFnRef(() => value.queue.set([]));
  }, [value]);
  return value;
}

/** Shows toasts without being redrawn by them. */
export function useToast() {
  const { displayToast, dismissToast } = useContext(Context);
  return { displayToast, dismissToast };
}

/** The toast on screen: the head of the queue. */
export function useCurrentToast(): ToastEntry | undefined {
  return useWatched(useContext(Context).queue, (queue) => queue[0]);
}

function createToastQueue(): ToastContext {
  const queue = createWatched<ToastEntry[]>([]);
  let lastId = 0;

  function displayToast(request: ToastRequest) {
    const toast = typeof request === 'string' ? { message: request } : request;
    const isQueued = toast.uniqueKey !== undefined && queue.get().some(({ uniqueKey }) => uniqueKey === toast.uniqueKey);
    // Without a message there is nothing to see or to time out, and every later toast would wait behind it.
    if (isQueued || !toast.message) return;
    lastId += 1;
    queue.set([...queue.get(), { ...toast, id: lastId }]);
  }

  return { queue, displayToast, dismissToast: () => queue.set(queue.get().slice(1)) };
}
