import { lazyModal, type ModalBodyProps } from '#/design/modal/lazyModal';

/** A reminder in the queue of modals. */
export const MedicationReminder = lazyModal(async () => {
  const { TakeMedicationModal } = await import('./TakeMedicationModal');
  return function Reminder({ modal, dismissModal }: ModalBodyProps) {
    if (modal.type !== 'medication') return null;
    return <TakeMedicationModal userMedicationId={modal.userMedicationId} isVisible onDismiss={dismissModal} />;
  };
});
