import { useIsMutating, useMutation } from '@tanstack/react-query';
import { useEffect } from 'react';

import { logAnalyticsEvent } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import { url } from '#/base/api/url';
import { refetchQueries, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';
import { UserStorage } from '#/base/storage/userStorage';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';

import { ctaContentData, type CtaContentData } from './ctaContentData';

/** The pages that the server may put a call to action in front of. */
export type ModalPageKey = 'Home' | 'ClinicalTrials' | 'TreatmentPath';

/** Offers whose views the medical records count too. */
const MEDICAL_RECORD_OFFERS: readonly unknown[] = ['large', 'small', 'secondOpinionOffer', 'expiredHipaa'];

/** The page's call to action, while there is one that the user hasn't dismissed. */
export function useApiDrivenModal(pageKey: ModalPageKey) {
  const queryKey: AppQueryKeys = ['apiDrivenModal', pageKey];
  const dismissalKey = ['logHasDismissedModalActionableEvent', pageKey];
  const { data, isLoading } = useQuery(queryKey, () => fetchPageModal(pageKey));

  const dismissal = useMutation({
    mutationKey: dismissalKey,
    mutationFn: (dismissed: CtaContentData) => reportDismissal(pageKey, dismissed),
    // Gone for good, unless the server still gives it in its next answer.
    onMutate: () => void setQueryData(queryKey, null),
    onSettled: () => refetchQueries(queryKey),
  });

  // Also one that began before the user came back to the page: until it is over, the server doesn't know of it.
  const isDismissing = useIsMutating({ mutationKey: dismissalKey }) > 0;
  const modalData = isDismissing ? undefined : (data ?? undefined);
  useViewEvent(pageKey, modalData);
  return {
    modalData,
    isLoading: isLoading || isDismissing,
    dismissModal: () => modalData && dismissal.mutate(modalData),
  };
}

function useViewEvent(pageKey: ModalPageKey, modalData?: CtaContentData) {
  const isVisible = modalData !== undefined;
  const variant = modalData?.variant;

  useEffect(() => {
    if (isVisible) {
      if (MEDICAL_RECORD_OFFERS.includes(variant)) logAnalyticsEvent('MedicalRecords-Modal-View', { variant });
      logAnalyticsEvent('Modal--View', { variant, page_key: pageKey });
    }
    void refetchQueries(['wasSecondOpinionOfferStarted']);
  }, [isVisible, variant, pageKey]);
}

async function fetchPageModal(pageKey: ModalPageKey): Promise<CtaContentData | null> {
  if (!(await hasSession())) return null;
  const relaunchCount = await readRelaunchCount();
  const queryParams = relaunchCount === null ? undefined : { relaunchCount };
  const { data } = await apiClient.get<unknown>(url(`/modals/modal/${pageKey}`, { queryParams }), { mayBeEmpty: true });
  return ctaContentData(data) ?? null;
}

async function reportDismissal(pageKey: ModalPageKey, { variant, modalKey }: CtaContentData): Promise<void> {
  const relaunchCount = await readRelaunchCount();
  await recordActionableEvent('hasDismissedModal', { variant, modalKey, pageKey, relaunchCount }, true);
}

/** The server decides by it how often somebody sees what. */
async function readRelaunchCount(): Promise<number | null> {
  const count = await UserStorage.getUserNumber('relaunchCount');
  return Number.isNaN(count) ? null : count;
}
