import { useRef } from 'react';

import { ConfirmationModal, type ConfirmationModalHandle, type ConfirmationModalProps } from '#/design/modal/ConfirmationModal';
import { BackKey } from '#/design/page/BackKey';
import { WhileInFront } from '#/design/page/WhileInFront';
import { exitApp } from '#/platform/backKey';

/** Asks before the back key closes the app. */
export function ConfirmExitModal(props: Omit<ConfirmationModalProps, 'onConfirm' | 'ref'>) {
  const modal = useRef<ConfirmationModalHandle>(null);

  function ask() {
    modal.current?.show();
    return true;
  }

  return (
    <>
      <WhileInFront>
        <BackKey answer={ask} />
      </WhileInFront>
      <ConfirmationModal {...props} ref={modal} onConfirm={exitApp} />
    </>
  );
}
