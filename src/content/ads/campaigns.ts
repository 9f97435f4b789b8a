import { apiClient } from '#/base/api/apiClient';
import type { AppQueryKey } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';
import type { InterfaceElement } from '../elements/interfaceElement';

/** A sponsored element that the backend places at the top of a list. */
export interface CampaignUnit {
  type: 'campaignUnit';
  element: InterfaceElement;
}

export function isCampaignUnit(value: unknown): value is CampaignUnit {
  return typeof value === 'object' && value !== null && 'type' in value && value.type === 'campaignUnit';
}

/** `data.data` is the unit's element, or empty when there is no campaign. Nobody needs to hear of a failure. */
export function useCampaigns(queryKey: AppQueryKey, unitName: string) {
  return useQuery([queryKey], () => fetchCampaignUnit(unitName), { refetchOnMount: false, refetchOnWindowFocus: false });
}

export function useHomeCampaigns() {
  return useCampaigns('homeCampaign', 'Home');
}

export function useClinicalTrialsCampaigns() {
  return useCampaigns('clinicalTrialsCampaign', 'ClinicalTrials');
}

async function fetchCampaignUnit(unitName: string): Promise<{ data: InterfaceElement | '' }> {
  if (!(await hasSession())) throw new Error('no session');
  const { data } = await apiClient.get<InterfaceElement | ''>(`/campaigns/campaignUnit/${unitName}`, { mayBeEmpty: true });
  return { data };
}
