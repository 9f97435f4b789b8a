import { invalidateQueries, refetchQueries, resetQueries } from '#/base/queries/queryClient';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';

/**
 * To be called after a change of what the server builds the timeline from. A hard refresh fetches the diagnosis and the
 * clinical details at once, a soft one when a screen shows them.
 */
export async function refreshTimelineData(hard = false): Promise<void> {
  const refresh = hard ? refetchQueries : invalidateQueries;
  await Promise.all([
    navigationStructureService.refetchNavigation(),
    resetQueries(['timeline']),
    refresh(['currentDiagnosisEvent']),
    refresh(['clinicalDetailsTimelineEdit']),
  ]);
}
