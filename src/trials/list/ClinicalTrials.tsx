import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { logEvent } from '#/analytics/events';
import { useClinicalTrialsCampaigns } from '#/content/ads/campaigns';
import { ComingSoon } from '#/content/cta/ComingSoon';
import { StandardPage } from '#/design/page/StandardPage';
import { createPageVisitEvent } from '#/navigation/actions/actionableEvents';
import { useAppRoute } from '#/navigation/useAppRoute';
import { useDiagnosticQuestionnaire } from '#/profile/useDiagnosticQuestionnaire';
import { comingSoonContent } from '#/treatment/plan/comingSoonContent';

import picture from '../../img/trials-coming-soon.png';
import type { ClinicalTrialFilterKey, ClinicalTrialSortKey } from '../trialSearch';
import { useUserLocationQuery } from '../useUserLocationQuery';
import { NotPersonalizedClinicalTrialsPage } from './NotPersonalizedClinicalTrialsPage';
import { convertRouteSortOptionToApiSortKey, tabOptionsByKey } from './sortOptions';
import { TrialList, type TrialListHandle } from './TrialList';
import { useFilteredClinicalTrials } from './useFilteredClinicalTrials';
import { useSettledLocation } from './useSettledLocation';

export interface ClinicalTrialsParams {
  comingSoon: object;
  /** "recent", "relevant" or "nearest". */
  sortOption: string;
}

/** The tab of the trials that match the person. */
export function ClinicalTrials() {
  const { params } = useAppRoute<ClinicalTrialsParams>();
  const { finishedDiagnosticFlow } = useDiagnosticQuestionnaire();
  const listRef = useRef<TrialListHandle>(null);
  const [sortKey, setSortKey] = useState<ClinicalTrialSortKey>(
    () => convertRouteSortOptionToApiSortKey(params.sortOption) ?? 'relevance',
  );
  const [filters, setFilters] = useState<ClinicalTrialFilterKey[]>([]);
  const { data: location } = useUserLocationQuery({ enabled: sortKey === 'distance' });
  const search = useFilteredClinicalTrials(sortKey, filters, useSettledLocation(location));
  const campaign = useClinicalTrialsCampaigns();

  function applySort(key: ClinicalTrialSortKey, force = false) {
    if (key === sortKey && !force) return;
    setSortKey(key);
    listRef.current?.scrollToTop();
    logSort(key);
  }
  useArrival(sortKey, finishedDiagnosticFlow, applySort);

  function applyFilters(keys: ClinicalTrialFilterKey[]) {
    setFilters(keys);
    listRef.current?.scrollToTop();
  }

  const comingSoon = comingSoonContent(params.comingSoon);
  if (comingSoon) {
    return (
      <StandardPage testID="ClinicalTrialsComingSoonScreen" shouldHandleJourneyTrackerAnimation>
        <ComingSoon {...comingSoon} backgroundImage={picture} clickAnalyticsName="ClinicalTrials-Button-Click" />
      </StandardPage>
    );
  }
  if (!finishedDiagnosticFlow) return <NotPersonalizedClinicalTrialsPage />;
  return (
    <TrialList
      ref={listRef}
      search={search}
      campaign={campaign}
      sortKey={sortKey}
      setSortKey={applySort}
      filters={filters}
      setFilters={applyFilters}
    />
  );
}

/** A link to the tab may name an order. It holds once: people choose another one afterwards. */
function useArrival(
  sortKey: ClinicalTrialSortKey,
  finishedDiagnosticFlow: boolean,
  applySort: (key: ClinicalTrialSortKey, force: boolean) => void,
): void {
  const isFocused = useIsFocused();
  const { setParams } = useNavigation();
  // The server's own parameters can't be removed: they only say how the tab begins.
  const sortOption = Object(useRoute().params).sortOption as unknown;

  const arrive = useEffectEvent(() => {
    if (finishedDiagnosticFlow) createPageVisitEvent('clinical-trials', 'index').catch(() => {}); // The next visit posts again.
    const wanted = convertRouteSortOptionToApiSortKey(sortOption);
    if (!wanted) return logSort(sortKey);
    applySort(wanted, true);
    setParams({ sortOption: undefined });
  });
  useEffect(() => {
    if (isFocused) arrive();
  }, [isFocused, sortKey, sortOption, finishedDiagnosticFlow]);
}

function logSort(sortKey: ClinicalTrialSortKey): void {
  logEvent(`user-sortClinicalTrialsBy${tabOptionsByKey[sortKey].title}`);
}
