import { trackError } from '#/analytics/errors';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { SECOND_MILLIS } from '#/base/time';
import { bookmarksService, type Bookmark } from '#/content/bookmarks/bookmarksService';
import { useBookmarksQuery } from '#/content/bookmarks/useBookmarks';

import type { ClinicalTrial } from './clinicalTrial';
import { trialIdOf } from './visibilityEdits';

/** Every row of a list asks: one answer does for all that come into sight within this time. */
const STALE_TIME = 30 * SECOND_MILLIS;

/** Whether a trial is saved, and what saves or removes it. Further presses count for nothing while one is at work. */
export function useTrialBookmark(trial: ClinicalTrial) {
  const { data: bookmarks, isPending, refetch } = useBookmarksQuery('clinical-trials', { staleTime: STALE_TIME });
  const id = trialIdOf(trial);
  const findIn = (list: Bookmark[] = []) => list.find(({ obj }) => id !== undefined && (obj.id ?? obj.trialId) === id);
  const bookmark = findIn(bookmarks);

  const { mutate: toggle } = useSyncMutation(
    async () => {
      // Until the list is there, a saved trial looks like any other: it would be saved twice.
      if (isPending && findIn((await refetch({ cancelRefetch: false })).data)) return;
      const eventData = { bookmark_type: 'clinical-trials', trial_id: trial.trialId };
      const info = { featureName: 'Bookmarks', eventData };
      await bookmarksService.toggleBookmark({ ...trial }, 'clinical-trials', bookmark?.id ?? null, info);
      await refetch();
    },
    { onError: trackError },
  );
  return { isSaved: bookmark !== undefined, toggle: () => toggle() };
}
