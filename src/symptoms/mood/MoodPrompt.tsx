import { lazyModal } from '#/design/modal/lazyModal';

/** The daily prompt in the queue of modals. */
export const MoodPrompt = lazyModal(async () => (await import('./MoodTrackerModal')).MoodTrackerModal);
