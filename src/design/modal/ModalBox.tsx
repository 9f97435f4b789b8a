import type { ComponentProps } from 'react';

import { Modal } from '../kit';
import { Cover } from './Cover';

interface Props extends Omit<ComponentProps<typeof Modal>, 'visible'> {
  visible?: boolean;
  /** Without it the back key does nothing while the box is open. */
  onBackKey?: () => void;
}

/** A box over every screen. */
export function ModalBox({ visible = true, onBackKey, ...modal }: Props) {
  return (
    <Cover isOpen={visible} onBackKey={onBackKey}>
      <Modal visible={visible} {...modal} />
    </Cover>
  );
}
