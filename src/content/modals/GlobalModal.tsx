import type { ComponentType } from 'react';

import type { ModalBodyProps } from '#/design/modal/lazyModal';
import { useModal } from '#/design/modal/modalContext';
import type { ModalType } from '#/design/modal/modalService';
import { MedicationReminder } from '#/medications/doses/MedicationReminder';
import { ShareWithCareTeam } from '#/records/careTeam/share/ShareWithCareTeam';
import { MoodPrompt } from '#/symptoms/mood/MoodPrompt';

/** What draws each type of modal. */
export const MODAL_BODIES: Record<ModalType, ComponentType<ModalBodyProps>> = {
  medication: MedicationReminder,
  moodTracker: MoodPrompt,
  shareWithCareTeam: ShareWithCareTeam,
};

/** Shows the modals that the app was asked for, one at a time. */
export function GlobalModal({ currentRoute }: { currentRoute?: string }) {
  const { modal, dismissModal } = useModal();
  if (!modal) return null;
  const Body = MODAL_BODIES[modal.type];
  // Two modals of one type are two bodies: nothing that was entered in the first shows in the second.
  return <Body key={modal.id} modal={modal} dismissModal={() => dismissModal(modal)} currentRoute={currentRoute} />;
}
