import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';
import { showAlert } from '#/platform/alerts';

export async function handleRequestEmailRecords(): Promise<void> {
  logEvent('user-requestMedicalRecordsViaEmail');
  await requestRecordsByEmail();
}

/** Asks for a copy of the records by mail and says what comes of it. */
export async function requestRecordsByEmail(): Promise<void> {
  try {
    await recordActionableEvent('requestMedicalRecordsViaEmail');
    showAlert({
      title: 'We received your request',
      message:
        'You will receive a secure email with your records within 3 business days after we receive your records. It can take up to 30 days to receive records from the institution.',
    });
  } catch (error) {
    trackError(error);
    showAlert({ title: 'Error', message: 'For some reason, we could not send your request. Please try again.' });
  }
}
