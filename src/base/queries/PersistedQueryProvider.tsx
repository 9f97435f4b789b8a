import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useState, type PropsWithChildren } from 'react';

import { persistQueries, restoreQueries } from './persistence';
import { queryClient } from './queryClient';

/** The one cache of server data, as the device has kept it. */
export function PersistedQueryProvider({ children }: PropsWithChildren) {
  useState(restoreQueries);
  useEffect(persistQueries, []);
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}
