import { useRef, useState } from 'react';

import { trackError } from '#/analytics/errors';

/** Does one thing after the other: what the backend hears last is what happened last. */
export function useInOrder() {
  const [waiting, setWaiting] = useState(0);
  const last = useRef(Promise.resolve());

  function inOrder(work: () => Promise<void>) {
    setWaiting((count) => count + 1);
    last.current = last.current
      .then(work)
      .catch(trackError)
      .then(() => setWaiting((count) => count - 1));
  }
  return { isWaiting: waiting > 0, inOrder };
}
