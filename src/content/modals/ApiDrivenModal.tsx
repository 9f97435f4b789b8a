import { lazy, Suspense, useEffect, useEffectEvent } from 'react';

import { useApiDrivenModal, type ModalPageKey } from './useApiDrivenModal';

const ApiDrivenCtaModal = lazy(async () => ({ default: (await import('./ApiDrivenCtaModal')).ApiDrivenCtaModal }));

interface Props {
  pageKey: ModalPageKey;
  /** Told each change, and that the sheet goes with the page. */
  onVisibilityChange: (isVisible: boolean) => void;
  /** The server has said whether the page has a modal, or couldn't be asked. */
  onCheckComplete: () => void;
}

/** What the server puts in front of a page. */
export function ApiDrivenModal({ pageKey, ...props }: Props) {
  const { modalData, isLoading, dismissModal } = useApiDrivenModal(pageKey);
  const isVisible = modalData !== undefined;

  const reportVisibility = useEffectEvent(props.onVisibilityChange);
  const reportCheck = useEffectEvent(props.onCheckComplete);
  useEffect(() => {
    reportVisibility(isVisible);
    return () => reportVisibility(false);
  }, [isVisible]);
  useEffect(() => {
    if (!isLoading) reportCheck();
  }, [isLoading]);

  if (!modalData) return null;
  return (
    <Suspense>
      <ApiDrivenCtaModal modalData={modalData} dismissModal={dismissModal} />
    </Suspense>
  );
}
