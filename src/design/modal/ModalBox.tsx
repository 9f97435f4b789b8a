import type { ComponentProps } from 'react';

import { Modal, Portal } from '../kit';
import { BackKey } from '../page/BackKey';

interface Props extends Omit<ComponentProps<typeof Modal>, 'visible'> {
  visible?: boolean;
  /** Without it the back key does nothing while the box is open. */
  onBackKey?: () => void;
}

/** A box over every screen. */
export function ModalBox({ visible = true, onBackKey, ...modal }: Props) {
  function answerBackKey() {
    onBackKey?.();
    return true;
  }

  return (
    <Portal>
      {visible ? <BackKey answer={answerBackKey} /> : null}
      <Modal visible={visible} {...modal} />
    </Portal>
  );
}
