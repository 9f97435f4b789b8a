import { invalidateQueries, refetchQueries } from '#/base/queries/queryClient';
import type { AppQueryKey } from '#/base/queries/queryKeys';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';

import { refreshTimelineData } from '../timeline/refreshTimelineData';

/** What the server chooses by the user's cancer. */
const QUERIES_BY_DISEASE: AppQueryKey[] = [
  'communityFeedComponent', 'featuredComponent', 'feeds', 'highlightsComponent', 'home', 'journeysComponent',
  'journeysSteps', 'matchingTrialsComponent', 'news', 'newsComponent', 'pinnedContentComponent', 'resources',
  'resourcesComponent', 'treatmentOptionsComponent', 'webinarsComponent', 'welcomeComponent', 'wrapupsComponent',
];

/** To be called when the user's cancer has been stored. */
export function refreshByDisease(): Promise<void> {
  return refreshAfterSave([
    refetchQueries(['userProfile']),
    navigationStructureService.refetchNavigation(),
    reloadAppActionsAsync(),
    refreshTimelineData(),
    ...QUERIES_BY_DISEASE.map((name) => invalidateQueries([name])),
  ]);
}
