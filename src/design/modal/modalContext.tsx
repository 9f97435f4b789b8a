import { createContext, useContext, useEffect } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

import { modalService, type ModalRequest, type ModalType } from './modalService';

export type ModalEntry = ModalRequest & { id: number };

interface ModalContext {
  queue: Watched<ModalEntry[]>;
  displayModal: (request: ModalRequest) => void;
  /** Removes this very entry, the first of the type, or the head. */
  dismissModal: (which?: ModalType | ModalEntry) => void;
}

function ignore() {}
const Context = createContext<ModalContext>({ queue: createWatched<ModalEntry[]>([]), displayModal: ignore, dismissModal: ignore });

export const ModalContextProvider = Context.Provider;

/** Called once by the app root. The value never changes: `useModal` watches the queue. */
export function useModalContextProviderValue(): ModalContext {
  const value = useOnce(createModalQueue);
  useEffect(() => {
    modalService.updateDisplayModalFnRef(value.displayModal);
    modalService.updateDismissModalFnRef(value.dismissModal);
    modalService.updateEmptyQueueFnRef(() => value.queue.set([]));
  }, [value]);
  return value;
}

/** `modal` is the head of the queue, the one to draw. */
export function useModal() {
  const { queue, displayModal, dismissModal } = useContext(Context);
  const modal: ModalEntry | undefined = useWatched(queue, (entries) => entries[0]);
  return { modal, displayModal, dismissModal };
}

function createModalQueue(): ModalContext {
  const queue = createWatched<ModalEntry[]>([]);
  let lastId = 0;

  return {
    queue,
    displayModal: (request) => {
      lastId += 1;
      queue.set([...queue.get(), { ...request, id: lastId }]);
    },
    dismissModal: (which) => {
      const dismissed = queue.get().find((entry) => !which || entry === which || entry.type === which);
      if (dismissed) queue.set(queue.get().filter((entry) => entry !== dismissed));
    },
  };
}
