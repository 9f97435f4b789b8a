import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { useSendOnce } from '#/base/api/useSendOnce';
import { wait } from '#/base/time';
import { usePageSave } from '#/design/page/usePageSave';
import { useToast } from '#/design/toast/toastContext';
import { showAlert } from '#/platform/alerts';
import { useUserProfile } from '#/user/useUserProfile';

import { readLogBehind } from '../loggedSymptoms';
import { logSymptomsAdded, NEW_SYMPTOMS, type SymptomEntry } from './storeSymptoms';

/** The confirmation fades out first: the phone loses what comes up meanwhile. */
const AFTER_CONFIRMATION_MS = 350;
const BEFORE_ALERT_MS = 50;

/** Sends an entry once, however often people tap or the connection breaks off. */
export function useSymptomSubmission(openedAt: Date) {
  const { id: userId } = useUserProfile();
  const { displayToast } = useToast();
  const sendOnce = useSendOnce(NEW_SYMPTOMS);
  const { isSaving, saveAndGoOn } = usePageSave({
    report(error) {
      trackError(error);
      logEvent('user-addSymptomError');
    },
    showFailure: () => void wait(BEFORE_ALERT_MS).then(() => showAlert({ title: 'An error occurred, please try again.' })),
    failure: 'Your symptoms could not be saved.',
  });

  async function save({ selections, time }: Omit<SymptomEntry, 'userId'>) {
    await wait(AFTER_CONFIRMATION_MS);
    if (!userId) throw new Error('User ID not found when submitting symptoms');
    const entry = { userId, selections, time };
    await sendOnce(entry).finally(readLogBehind);
    displayToast({ message: 'Your symptom was saved in the Tracker', duration: 3000 });
    logSymptomsAdded(entry, openedAt);
  }

  return {
    isSaving,
    submitSymptoms: (entry: Omit<SymptomEntry, 'userId'>, goOn: () => unknown) => void saveAndGoOn(() => save(entry), goOn),
  };
}
