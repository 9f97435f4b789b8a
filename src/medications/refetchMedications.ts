import { SharedRead } from '#/base/api/sharedRead';
import { refetchQueries } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';

/** All that tells of medications, regimens and doses. */
const DEPENDENT_QUERIES: AppQueryKeys[] = [
  ['trackersAndReminders'],
  ['userMedications'],
  ['userTreatments'],
  ['doses'],
  ['aiAgentProperties', 'reported-medications'],
];

const reads = new SharedRead(() => Promise.all(DEPENDENT_QUERIES.map((queryKey) => refetchQueries(queryKey))));
const appActionsReads = new SharedRead(() => refetchQueries(['appActions']));

/** To be called when the server has carried out a change, or may have: reads that began before don't know of it. */
export function medicationsHaveChanged(): void {
  reads.forget();
  appActionsReads.forget();
}

/** Fetches it all again. Those who ask after the same change share the requests. */
export async function refetchMedications(): Promise<void> {
  await reads.get();
}

/** What screens wait for after a change, but not for long. */
export function refreshAfterMedicationChange(): Promise<void> {
  return refreshAfterSave([appActionsReads.get(), refetchMedications()]);
}
