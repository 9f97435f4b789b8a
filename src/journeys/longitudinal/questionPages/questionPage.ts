import { useState } from 'react';

import { usePageSave } from '#/design/page/usePageSave';

import type { QuestionPageFrame } from '../QuestionPageWrapper';

/** What every typed question page gets beside the settings of its type. */
export interface QuestionPageProps extends QuestionPageFrame {
  required?: boolean;
  /** Nothing stands for "no answer". Gives what leads on from the page. Rejects when the answer couldn't be stored. */
  onSave: (answer: unknown) => Promise<void | (() => unknown)>;
}

/**
 * Saves the answers of a page, one at a time, and remembers the last one, so that the page knows what would be lost. What
 * people entered stays when saving fails.
 */
export function useAnswerSave<Input>(initialInput: Input, onSave: QuestionPageProps['onSave']) {
  const [savedInput, setSavedInput] = useState(initialInput);
  const [errorMessage, setErrorMessage] = useState<string | null>(null);
  const { isSaving, saveAndGoOn } = usePageSave({
    showFailure: setErrorMessage,
    failure: 'Your answer could not be saved.',
  });

  function save(answer: unknown, input: Input) {
    setErrorMessage(null);
    const saveAndRemember = async () => {
      const goOn = await onSave(answer);
      setSavedInput(input);
      return goOn;
    };
    void saveAndGoOn(saveAndRemember, (goOn) => goOn?.());
  }

  return { savedInput, save, frame: { loading: isSaving, errorMessage, setErrorMessage } };
}
