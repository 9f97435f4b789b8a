import { useState } from 'react';

import { appStatusService } from '#/base/appStatusService';
import { useUserProfile } from '#/user/useUserProfile';

type CTAStatus = 'show' | 'finished-medical-flow' | 'manually-dismissed';

/** Whether an invitation to connect medical records is still of use. Once put away, it stays away on this device. */
export function useMedicalRecordCTAStatus(ctaKey: string) {
  const { finished_medical_flow } = useUserProfile();
  const [dismissedKeys, setDismissedKeys] = useState(() => appStatusService.getDismissedCTAs());

  function manuallyDismissCTA() {
    appStatusService.dismissCTA(ctaKey);
    setDismissedKeys(appStatusService.getDismissedCTAs());
  }

  let ctaStatus: CTAStatus = finished_medical_flow ? 'finished-medical-flow' : 'show';
  if (dismissedKeys.includes(ctaKey)) ctaStatus = 'manually-dismissed';
  return { ctaStatus, manuallyDismissCTA };
}
