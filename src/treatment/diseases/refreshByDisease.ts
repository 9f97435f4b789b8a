import { invalidateQueries, refetchQueries } from '#/base/queries/queryClient';
import type { AppQueryKey } from '#/base/queries/queryKeys';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { HOME_SECTIONS } from '#/content/home/homeSections';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';

import { refreshTimelineData } from '../timeline/refreshTimelineData';

/** What the server chooses by the user's cancer, besides the sections of Home. */
const QUERIES_BY_DISEASE: AppQueryKey[] = [
  'communityFeedComponent', 'feeds', 'home', 'journeysComponent', 'journeysSteps', 'news', 'resources', 'welcomeComponent',
];

/** To be called when the user's cancer has been stored. */
export function refreshByDisease(): Promise<void> {
  const sections = Object.values(HOME_SECTIONS).map(({ queryKey }) => queryKey);
  return refreshAfterSave([
    refetchQueries(['userProfile']),
    navigationStructureService.refetchNavigation(),
    reloadAppActionsAsync(),
    refreshTimelineData(),
    ...[...sections, ...QUERIES_BY_DISEASE].map((name) => invalidateQueries([name])),
  ]);
}
