import { useEffect, useState } from 'react';

import { BottomSheet } from '#/design/BottomSheet';
import { TextButton } from '#/design/buttons/TextButton';
import { confirmDiscardChanges } from '#/design/dialogs';
import { ErrorModal } from '#/design/feedback/ErrorModal';
import { LoadingIndicator } from '#/design/feedback/LoadingIndicator';
import { useToast } from '#/design/toast/toastContext';
import type { ToastRequest } from '#/design/toast/toastService';

import { Samples } from './Samples';

const TOASTS: Record<string, ToastRequest> = {
  'A toast': 'Saved to your Bookmarks.',
  'A toast with an action': { message: 'Dose skipped.', action: { label: 'Undo' } },
  'A toast that leaves by itself': { message: 'Your answers are saved.', ensureDismissable: false, duration: 2000 },
};

const MENU = [
  { identifier: 'camera', label: 'Take a photo', icon: 'camera' },
  { identifier: 'library', label: 'Choose a photo', icon: 'image' },
];

export function OverlaySamples() {
  const { displayToast } = useToast();
  const [errorMessage, setErrorMessage] = useState('');
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const [isLoading, setIsLoading] = useState(false);

  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setIsLoading(false), 2000);
    return () => clearTimeout(timer);
  }, [isLoading]);

  const buttons: Record<string, () => void> = {
    ...Object.fromEntries(Object.entries(TOASTS).map(([name, toast]) => [name, () => displayToast(toast)])),
    'Error dialog': () => setErrorMessage('Your session has expired. Please sign in again.'),
    'Discard dialog': () => confirmDiscardChanges(true),
    'Bottom sheet': () => setIsSheetOpen(true),
    'Loading overlay, for two seconds': () => setIsLoading(true),
  };
  return (
    <>
      <Samples
        title="Overlays"
        samples={{
          'Press to show': Object.entries(buttons).map(([name, show]) => (
            <TextButton key={name} onPress={show}>
              {name}
            </TextButton>
          )),
        }}
      />
      <ErrorModal errorMessage={errorMessage} setErrorMessage={setErrorMessage} />
      <BottomSheet menuItems={MENU} visible={isSheetOpen} setVisibility={setIsSheetOpen} />
      <LoadingIndicator visible={isLoading} />
    </>
  );
}
