import { SECOND_MILLIS } from '#/base/time';
import { useBookmarkToggle } from '#/content/bookmarks/useBookmarkToggle';

import type { ClinicalTrial } from './clinicalTrial';
import { trialIdOf } from './visibilityEdits';

/** Every row of a list asks: one answer does for all that come into sight within this time. */
const STALE_TIME = 30 * SECOND_MILLIS;

export function useTrialBookmark(trial: ClinicalTrial) {
  const id = trialIdOf(trial);
  return useBookmarkToggle(
    {
      type: 'clinical-trials',
      obj: { ...trial },
      isSaved: (saved) => id !== undefined && (saved.id ?? saved.trialId) === id,
      eventData: { bookmark_type: 'clinical-trials', trial_id: trial.trialId },
    },
    { staleTime: STALE_TIME },
  );
}
