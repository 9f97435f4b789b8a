import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { identityGuard } from '#/base/api/identityEpoch';

type SavingFlag = [isSaving: boolean, setIsSaving: (isSaving: boolean) => void];

/**
 * Saves what a page asks for, once however often people tap. Only `save` itself can fail it; `goOn` leads to the next
 * page, unless the person has left this one meanwhile. Pages that must not save side by side share a flag.
 */
export function usePageSave(onFailure: (error: unknown) => void, sharedFlag?: SavingFlag) {
  const { isFocused } = useNavigation();
  const ownFlag = useState(false);
  const [isSaving, setIsSaving] = sharedFlag ?? ownFlag;
  // Two taps can come before the page has been drawn again.
  const isRunning = useRef(false);

  async function saveAndGoOn<Saved>(save: () => Promise<Saved>, goOn: (saved: Saved) => unknown): Promise<void> {
    if (isRunning.current || !isFocused()) return;
    isRunning.current = true;
    setIsSaving(true);
    const isSamePerson = identityGuard();
    await save()
      .then(
        (saved) => (isFocused() ? goOn(saved) : undefined),
        (error) => (isSamePerson() ? onFailure(error) : undefined),
      )
      .catch(trackError);
    isRunning.current = false;
    setIsSaving(false);
  }

  return { isSaving, saveAndGoOn };
}
