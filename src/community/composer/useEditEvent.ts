import { useRef } from 'react';

import { logEvent } from '#/analytics/events';

/** Gives what logs, at each change of a text, that somebody has begun to write: again only after the text was emptied. */
export function useEditEvent() {
  const hasBegun = useRef(false);
  return (text: string, eventData: object) => {
    if (text && !hasBegun.current) logEvent('Community-MessageInput-Edit', eventData);
    hasBegun.current = text !== '';
  };
}
