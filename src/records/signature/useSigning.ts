import { useNavigation, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { trackError } from '#/analytics/errors';

import { isEnding, type SignatureEnding } from './signaturePage';
import { showSignedAlert } from './signatureRequests';
import { withoutPages } from './withoutPages';

interface Options {
  /** Tells the backend what the page has reported. Never rejects. */
  store: (status: string) => Promise<void>;
  /** What comes after the end builds on what the backend has heard. */
  isStoredFirst?: boolean;
  /** For texts that end nothing. */
  onOtherStatus: (status: string) => void;
  /** Opens what comes after the end. Where that is no page, people go back to the one before. */
  goOn: (ending: SignatureEnding | 'closed') => unknown;
}

/**
 * Hears the page on which somebody signs, and leads on from it once: it may report its end twice, and be closed at that
 * moment. Then it is gone, for those who come back later too: there is nothing left to sign.
 */
export function useSigning({ store, isStoredFirst = false, onOtherStatus, goOn }: Options) {
  const { dispatch } = useNavigation();
  const { key } = useRoute();
  const [isWaiting, setIsWaiting] = useState(false);
  const ending = useRef<Parameters<typeof goOn>[0]>(undefined);
  const isGoingOn = useRef(false);
  const lastStored = useRef(Promise.resolve());

  const removePage = () => dispatch(withoutPages((route) => route.key === key));

  async function end() {
    if (isGoingOn.current || !ending.current) return;
    isGoingOn.current = true;
    try {
      await goOn(ending.current);
    } catch (error) {
      trackError(error);
    }
    removePage();
  }

  function onStatus(status: string) {
    // What the backend hears last is what happened last.
    lastStored.current = lastStored.current.then(() => store(status));
    if (!isEnding(status)) return onOtherStatus(status);
    ending.current ??= status;
    setIsWaiting(true);
    void (isStoredFirst ? lastStored.current.then(end) : end());
  }

  /** Whoever has signed is led on without waiting for the backend. Where the way on takes long, they learn that it is done. */
  function onClose() {
    ending.current ??= 'closed';
    if (!isGoingOn.current) return void end();
    removePage();
    if (ending.current === 'signature-success') showSignedAlert();
  }

  return { isWaiting, onStatus, onClose };
}
