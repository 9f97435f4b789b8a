import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { LongitudinalJourneyStateResponse } from './types';
import { useLongitudinalJourneyVisitStepOrSection } from './useLongitudinalJourney';

/** Tells the server that somebody has come to the page of a step. Whoever comes back may have given answers since. */
export function useVisitOnArrival(stepKey?: string, sectionKey?: string, sectionCompletion?: boolean) {
  const { mutateAsync: visit } = useLongitudinalJourneyVisitStepOrSection(stepKey, sectionKey, sectionCompletion);
  const visiting = useRef<Promise<LongitudinalJourneyStateResponse | undefined>>(undefined);
  const [hasFailed, setHasFailed] = useState(false);

  /** The server's answer to the visit. One that has failed is made again. */
  async function finishVisit() {
    const current = (visiting.current ??= visit());
    try {
      return await current;
    } catch (error) {
      if (visiting.current === current) visiting.current = undefined;
      setHasFailed(true);
      throw error;
    }
  }

  const arrive = useEffectEvent(() => {
    visiting.current = undefined;
    finishVisit().catch(() => {});
  });
  const isFocused = useIsFocused();
  // The journey may show its next step on the same page.
  useEffect(() => {
    if (isFocused) arrive();
  }, [isFocused, stepKey, sectionKey]);

  return { finishVisit, hasFailed };
}
