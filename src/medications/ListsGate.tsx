import type { ReactNode } from 'react';

import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';

import { useUserMedicationsQuery } from './userMedicationsService';
import { useUserTreatmentsQuery } from './userTreatmentsService';

/**
 * Draws its content once the user's medications and regimens are known: an empty list would tell somebody that they take
 * nothing. What was loaded once stays good when a later read fails.
 */
export function ListsGate({ children }: { children: ReactNode }) {
  const missing = [useUserTreatmentsQuery(), useUserMedicationsQuery()].filter(({ data }) => !data);
  const failed = missing.filter(({ isError }) => isError);
  if (failed.length > 0) return <DefaultError retry={() => Promise.all(failed.map(({ refetch }) => refetch()))} />;
  return missing.length > 0 ? <DefaultLoading /> : children;
}
