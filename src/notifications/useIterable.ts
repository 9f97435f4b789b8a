import { useEffect } from 'react';

import { iterableService } from '#/notifications/iterableService';

/** Starts the messaging client when the root component mounts. */
export function useIterable(): void {
  useEffect(() => {
    void iterableService.initializeIterableClient();
  }, []);
}
