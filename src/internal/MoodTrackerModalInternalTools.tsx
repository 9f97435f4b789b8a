/*
 * Lets staff clear their stored mood answers, or replace them with a single one dated a week back.
 * Both kinds of button go through `useMoodTool`, which makes the change, refetches the
 * `appActions` queries and then goes on to the modal or a toast. An error on the way is shown as a
 * toast instead.
 */
import { StyleSheet } from 'react-native';

import { refetchQueries } from '#/base/queries/queryClient';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { DividerComponent } from '#/design/DividerComponent';
import { useAppLoading } from '#/design/feedback/appLoading';
import { displayModalAsync } from '#/design/modal/modalService';
import { displayToastAsync } from '#/design/toast/toastService';
import { userFeelingsService } from '#/symptoms/userFeelingsService';

import { DrawerItemLabel } from './entries/DrawerItemLabel';
import { InternalPage } from './InternalPage';
import { DebugButton } from './internalTools';

/**
 * Drawn in this order, best first; `value` is what gets posted, `label` is only shown.
 */
const FEELINGS = [
  { value: 5, label: 'GREAT' },
  { value: 4, label: 'GOOD' },
  { value: 3, label: 'OK' },
  { value: 2, label: 'BAD' },
  { value: 1, label: 'AWFUL' },
] as const;

/**
 * Seven days: 7 × 24 × 60 × 60 × 1000.
 */
const WEEK_MS = 604_800_000;

/** Route "MoodTrackerModalInternalTools": the daily question as if it hadn't been asked, or as if last week's answer was another. */
export function MoodTrackerModalInternalTools() {
  // Opens the modal directly, whatever the refetched queries hold.
  const reset = useMoodTool(
    () => userFeelingsService.deleteAllMoodTrackerModalFeelings(),
    () => displayModalAsync({ type: 'moodTracker' }),
  );
  return (
    <InternalPage
      testID="MoodTrackerModalInternalTools"
      navBarTitle="Mood Tracker Modal Internal Tools"
      disableTopPadding
    >
      <DebugButton label={<DrawerItemLabel iconName="delete" labelText="Reset Mood Tracker Modal" />} onPress={reset} />
      <DividerComponent style={styles.divider} />
      {FEELINGS.map((feeling) => (
        <PreviousMoodButton key={feeling.value} {...feeling} />
      ))}
    </InternalPage>
  );
}

function PreviousMoodButton({ value, label }: (typeof FEELINGS)[number]) {
  const setPrevious = useMoodTool(
    async () => {
      // The earlier answers go first, so that the posted one stands alone. If the posting then
      // fails, they are already gone.
      await userFeelingsService.deleteAllMoodTrackerModalFeelings();
      // Worked out at each press as exactly 168 hours back, so a clock change in between shifts
      // the local hour.
      const createdAt = new Date(Date.now() - WEEK_MS).toISOString();
      await userFeelingsService.postFeelingFromMoodTracker(value, 'mood_tracker_modal', createdAt);
    },
    () => displayToastAsync(`The previous feeling has been set to ${label} (${value}).`),
  );
  const labelText = `Set Previous Mood to ${label} (${value})`;
  return <DebugButton label={<DrawerItemLabel iconName="update" labelText={labelText} />} onPress={setPrevious} />;
}

/** Changes the stored feelings under the loading overlay; what follows comes only if that has worked. */
function useMoodTool(change: () => Promise<void>, goOn: () => unknown): () => void {
  const { setAppLoading } = useAppLoading();
  const { mutate } = useSyncMutation(async () => {
    setAppLoading(true);
    try {
      await change();
      // They may carry the daily question.
      await refetchQueries(['appActions']);
    } catch (error) {
      // The `finally` still runs before this return takes effect, so the overlay goes. The return
      // skips `goOn`, and because the error is caught here, the mutation itself doesn't count as
      // failed.
      return void displayToastAsync(error instanceof Error ? error.message : String(error));
    } finally {
      setAppLoading(false);
    }
    // Stands outside the `try`: the overlay is already off while the modal or toast is awaited,
    // and a failure here isn't turned into a toast.
    await goOn();
  });
  return () => mutate();
}

const styles = StyleSheet.create({ divider: { marginTop: 4, marginBottom: 4 } });
