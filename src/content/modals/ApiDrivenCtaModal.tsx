import { LockedSheet } from '#/design/modal/LockedSheet';

import { convertCtaDataFromApiToCtaContentProps } from './ApiDrivenCtaContent';
import { CtaContent } from './CtaContent';
import type { CtaContentData } from './ctaContentData';

interface Props {
  modalData: CtaContentData;
  dismissModal: () => void;
}

/** A sheet over the page that only its buttons close. */
export function ApiDrivenCtaModal({ modalData, dismissModal }: Props) {
  return (
    <LockedSheet testID="ApiDrivenCtaModal">
      <CtaContent scrollable {...convertCtaDataFromApiToCtaContentProps(modalData, dismissModal, dismissModal)} />
    </LockedSheet>
  );
}
