import { useEffect, useEffectEvent, useState, type ComponentProps } from 'react';

type PromptModal = typeof import('./MoodTrackerModal').MoodTrackerModal;

/** The daily prompt in the queue of modals. Its code loads with the first one. */
export function MoodPrompt({ dismissModal, currentRoute }: ComponentProps<PromptModal>) {
  const [Modal, setModal] = useState<PromptModal>();
  const giveUp = useEffectEvent(dismissModal);
  useEffect(() => {
    import('./MoodTrackerModal').then(
      ({ MoodTrackerModal }) => setModal(() => MoodTrackerModal),
      () => giveUp(),
    );
  }, []);
  return Modal ? <Modal dismissModal={dismissModal} currentRoute={currentRoute} /> : null;
}
