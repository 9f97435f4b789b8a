import { SECOND_MILLIS } from '#/base/time';
import { usePageSave } from '#/design/page/usePageSave';
import { displayToastAsync } from '#/design/toast/toastService';

import { showFormSubmitAlert } from './signatureRequests';

const TIME_TO_READ = 12 * SECOND_MILLIS;

/**
 * Prepares a form and opens it for signing: before that, nobody is asked for anything. Whoever has left meanwhile is told,
 * and decides when they sign: `open` can run on any page. While it fails, the page stays as it was.
 */
export function useFormToSign(showFailure = showFormSubmitAlert) {
  const { isSaving, saveAndGoOn } = usePageSave({ showFailure, failure: 'Your form could not be sent.' });

  function prepareAndOpen<Form>(prepare: () => Promise<Form>, open: (form: Form) => unknown): Promise<void> {
    return saveAndGoOn(prepare, open, (form) => {
      const action = { label: 'Continue', onPress: () => void open(form) };
      void displayToastAsync({ message: 'Your form is ready to sign.', action, duration: TIME_TO_READ });
    });
  }
  return { isPreparing: isSaving, prepareAndOpen };
}
