import { useEffect } from 'react';

import { iterableService } from '#/analytics/push/iterableService';

/** Starts the messaging client when the root component mounts. */
export function useIterable(): void {
  useEffect(() => {
    void iterableService.initializeIterableClient();
  }, []);
}
