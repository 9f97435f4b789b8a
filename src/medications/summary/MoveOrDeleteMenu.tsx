/*
 * Shows a bottom sheet with one entry for moving the record and one for deleting it. Moving calls
 * back directly. Delete only leaves a mark; once the sheet has hidden, the mark opens the
 * question, and a yes there calls onDelete.
 */
import { useEffect, useRef, useState } from 'react';

import { BottomSheet } from '#/design/BottomSheet';

import { isCurrent } from '../userMedicationsService';
import { MedicationsDeleteModal } from './MedicationsDeleteModal';

interface Props {
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  record: { status?: string };
  onArchive: () => void;
  onUnarchive: () => void;
  /** Before the question whether they are sure. */
  onPressDelete?: () => void;
  onDelete: () => void;
}

/** What can be done with a medication or regimen as a whole. */
export function MoveOrDeleteMenu({ isOpen, setIsOpen, record, onPressDelete, ...actions }: Props) {
  const [isAsking, setIsAsking] = useState(false);
  // A ref, because the timeout would see the state of an older render, and the mark itself changes
  // nothing on screen.
  const isDeletePending = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A timer left over after unmounting would still try to open the question.
  useEffect(() => () => clearTimeout(timer.current), []);

  /** Two layers at once would cover one another: the question waits until the menu has gone. */
  function askIfPending() {
    // Without a delay it runs in a later turn, so the mark counts even if the sheet calls
    // hideCallback just before the entry's callback. Clearing it keeps the next closing from
    // asking again.
    timer.current = setTimeout(() => {
      if (isDeletePending.current) setIsAsking(true);
      isDeletePending.current = false;
    });
  }

  const move = isCurrent(record)
    ? { identifier: 'archive', label: 'Move to past medications', icon: 'package-down', callback: actions.onArchive }
    : { identifier: 'unarchive', label: 'Move to current medications', icon: 'package-up', callback: actions.onUnarchive };

  return (
    <>
      <BottomSheet
        visible={isOpen}
        setVisibility={setIsOpen}
        hideCallback={askIfPending}
        menuItems={[
          { ...move, testID: 'MedicationOptionsMove' },
          {
            identifier: 'Delete',
            label: 'Delete',
            icon: 'delete-outline',
            testID: 'MedicationOptionsDelete',
            callback: () => {
              onPressDelete?.();
              isDeletePending.current = true;
            },
          },
        ]}
      />
      <MedicationsDeleteModal isVisible={isAsking} setVisible={setIsAsking} onSubmit={actions.onDelete} />
    </>
  );
}
