import { useEffect, useState } from 'react';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { getAdvertisingId } from '#/platform/advertisingId';

const REFUSALS = {
  notDetermined: 'Failed to retrieve advertising id because user has not determined tracking permission.',
  restricted: 'Failed to retrieve advertising id because user has restricted tracking.',
};

/** The device's advertising id: undefined while it is asked for, null when it can't be had. */
export function useAdvertisingId(): { advertisingId: string | null | undefined } {
  const [advertisingId, setAdvertisingId] = useState<string | null>();
  useEffect(() => {
    void readAdvertisingId().then(setAdvertisingId);
  }, []);
  return { advertisingId };
}

async function readAdvertisingId(): Promise<string | null> {
  try {
    const answer = await getAdvertisingId();
    if (answer.id === null) addSentryBreadcrumb({ message: REFUSALS[answer.reason], data: { reason: answer.reason } });
    return answer.id;
  } catch (error) {
    trackError('Failed to retrieve advertising id.', { error });
    return null;
  }
}
