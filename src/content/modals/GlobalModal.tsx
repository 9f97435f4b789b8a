import { useEffect, useEffectEvent, type ComponentType } from 'react';

import { reportNotAvailable } from '#/design/feedback/reportNotAvailable';
import type { ModalBodyProps } from '#/design/modal/lazyModal';
import { useModal, type ModalEntry } from '#/design/modal/modalContext';
import type { ModalType } from '#/design/modal/modalService';
import { MedicationReminder } from '#/medications/doses/MedicationReminder';
import { ShareWithCareTeam } from '#/records/careTeam/share/ShareWithCareTeam';
import { MoodPrompt } from '#/symptoms/mood/MoodPrompt';

/** What draws each type of modal. One without a body is reported, and makes way for the next. */
export const MODAL_BODIES: Partial<Record<ModalType, ComponentType<ModalBodyProps>>> = {
  medication: MedicationReminder,
  moodTracker: MoodPrompt,
  shareWithCareTeam: ShareWithCareTeam,
};

/** Shows the modals that the app was asked for, one at a time. */
export function GlobalModal({ currentRoute }: { currentRoute?: string }) {
  const { modal, dismissModal } = useModal();
  const Body = modal && MODAL_BODIES[modal.type];

  const skip = useEffectEvent((unknown: ModalEntry) => {
    reportNotAvailable(`the modal "${unknown.type}"`);
    dismissModal(unknown);
  });
  useEffect(() => {
    if (modal && !Body) skip(modal);
  }, [modal, Body]);

  // Two modals of one type are two bodies: nothing that was entered in the first shows in the second.
  return Body ? <Body key={modal.id} modal={modal} dismissModal={() => dismissModal(modal)} currentRoute={currentRoute} /> : null;
}
