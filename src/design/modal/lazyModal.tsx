import { useEffect, useEffectEvent, useState, type ComponentType } from 'react';

import type { ModalEntry } from './modalContext';

export interface ModalBodyProps {
  modal: ModalEntry;
  /** Takes this modal out of the queue; a second call changes nothing. */
  dismissModal: () => void;
  /** Name of the screen behind the modal. */
  currentRoute?: string;
}

/** What draws a modal, for code that loads with the first one. Where it can't be had, the next modal comes. */
export function lazyModal(load: () => Promise<ComponentType<ModalBodyProps>>) {
  return function LazyModal(props: ModalBodyProps) {
    const [Body, setBody] = useState<ComponentType<ModalBodyProps>>();
    const giveUp = useEffectEvent(props.dismissModal);
    useEffect(() => {
      load().then(
        (loaded) => setBody(() => loaded),
        () => giveUp(),
      );
    }, []);
    return Body ? <Body {...props} /> : null;
  };
}
