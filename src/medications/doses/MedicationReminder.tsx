import { useEffect, useEffectEvent, useState } from 'react';

import type { ModalEntry } from '#/design/modal/modalContext';

type ReminderModal = typeof import('./TakeMedicationModal').TakeMedicationModal;

/** A reminder in the queue of modals. Its code loads with the first one. */
export function MedicationReminder({ modal, dismissModal }: { modal: ModalEntry; dismissModal: () => void }) {
  const [Modal, setModal] = useState<ReminderModal>();
  const giveUp = useEffectEvent(dismissModal);
  useEffect(() => {
    import('./TakeMedicationModal').then(
      ({ TakeMedicationModal }) => setModal(() => TakeMedicationModal),
      () => giveUp(),
    );
  }, []);
  if (!Modal || modal.type !== 'medication') return null;
  return <Modal userMedicationId={modal.userMedicationId} isVisible onDismiss={dismissModal} />;
}
