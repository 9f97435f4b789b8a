import { refetchQueries } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { readBehind } from '#/base/queries/showChange';

/** All that tells of medications, regimens and doses. */
const DEPENDENT_QUERIES: AppQueryKeys[] = [
  ['trackersAndReminders'],
  ['userMedications'],
  ['userTreatments'],
  ['doses'],
  ['aiAgentProperties', 'reported-medications'],
];

/** Fetches it all again. */
export async function refetchMedications(): Promise<void> {
  await Promise.all(DEPENDENT_QUERIES.map((queryKey) => refetchQueries(queryKey)));
}

/** After a change: nobody waits for it. */
export function readMedicationsBehind(): void {
  readBehind(['appActions'], ...DEPENDENT_QUERIES);
}
