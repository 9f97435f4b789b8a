import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { adsService, SENT_ONCE, type PostTagBody } from '#/content/ads/adsService';
import { useAdvertisingId } from '#/content/ads/useAdvertisingId';
import { useUserProfile } from '#/user/useUserProfile';

/** Equal keys that are shown together send one request. */
export function getTrackingPixelQueryKey(campaignName: string, tagType: string, internalTagName?: string): AppQueryKeys {
  return ['trackingPixel', campaignName, tagType, internalTagName];
}

interface FireOptions {
  enabled?: boolean;
  /** Not again for as long as the cache remembers that it worked. */
  onlyOnce?: boolean;
}

/** Sends a measurement when the calling component is first shown, and not for any other reason. */
function useFireWhenShown(queryKey: AppQueryKeys, fire: () => Promise<unknown>, { enabled, onlyOnce }: FireOptions = {}) {
  useQuery(queryKey, () => fire().then(() => true), {
    enabled,
    retry: false,
    refetchOnMount: onlyOnce ? false : 'always',
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
}

interface OutsideTag {
  tagUrl?: string;
  tagType: string;
  advertisingId: string | null;
  adCampaignName: string;
  adLocation: string;
}

/** Requests the impression address of a measurement firm or an agency. */
export function useTrackingTag({ tagUrl = '', tagType, advertisingId, adCampaignName, adLocation }: OutsideTag): void {
  const eventData = {
    advertising_id: advertisingId,
    channel: 'mobile',
    tag_type: tagType,
    ad_campaign_name: adCampaignName,
    ad_location: adLocation,
  };
  const fire = async () => {
    try {
      // Whatever comes back: the request is what counts. A browser keeps the answer of another site to itself.
      await fetch(tagUrl, { mode: 'no-cors' });
      logAnalyticsEvent('TrackingTag-Request-Success', eventData);
    } catch (error) {
      trackError('Failed to trigger tracking request.', { error });
      logAnalyticsEvent('TrackingTag-Request-Error', eventData);
      throw error;
    }
  };
  useFireWhenShown(getTrackingPixelQueryKey(adCampaignName, tagType), fire, { enabled: Boolean(tagUrl), onlyOnce: true });
}

interface ZrvTag {
  zrvCampaignName?: string;
  internalTagName?: string;
  /** Come first in the pixel's address. */
  thirdPartyQueryParams?: string;
}

/** Asks the backend for its tracking pixel. */
export function useZrvTrackingPixel({ zrvCampaignName = '', internalTagName, thirdPartyQueryParams }: ZrvTag): void {
  const { id: userId } = useUserProfile();
  const queryKey = getTrackingPixelQueryKey(zrvCampaignName, 'zrvTag', internalTagName);
  useFireWhenShown(queryKey, async () => {
    const query = new URLSearchParams(thirdPartyQueryParams);
    const parameters = {
      zrvChannel: 'mobile',
      zrvTagType: 'zrvTag',
      zrvUserId: userId,
      zrvCampaignName,
      zrvTagName: internalTagName,
      timestamp: Date.now(),
    };
    for (const [name, value] of Object.entries(parameters)) if (value) query.append(name, String(value));
    await apiClient
      .get(`/tracking/pixel.gif?${query}`, { ...SENT_ONCE, mayBeEmpty: true })
      .catch((error) => trackError(`Could not fire ZRV tracking tag for: ${queryKey.join(',')}`, { error }));
  });
}

export function ZrvTrackingTag(tag: ZrvTag) {
  useZrvTrackingPixel(tag);
  return null;
}

export interface ImpressionTagBody extends Omit<PostTagBody, 'advertisingId' | 'adChannel' | 'tagType'> {
  adChannel?: string;
  tagType?: string;
}

interface ImpressionTrackingTagProps {
  postTagBody: ImpressionTagBody;
  /** Counts the showing with the backend's own pixel as well. */
  includeZrvTag?: boolean;
}

/** Has the backend fire an impression tag. */
export function ImpressionTrackingTag({ postTagBody, includeZrvTag = false }: ImpressionTrackingTagProps) {
  const { advertisingId } = useAdvertisingId();
  const { tagUrl, adCampaignName, adChannel = 'mobile', tagType = 'impressionTag', internalTagName } = postTagBody;
  const queryKey = getTrackingPixelQueryKey(adCampaignName, tagType, internalTagName);

  const fire = () =>
    adsService
      .processAndFireTag({ ...postTagBody, adChannel, tagType, advertisingId: advertisingId ?? null })
      .catch((error) => trackError(`Could not fire impression tracking tag for: ${queryKey.join(',')}`, { error }));
  useFireWhenShown(queryKey, fire, { enabled: advertisingId !== undefined });

  if (!includeZrvTag) return null;
  return (
    <ZrvTrackingTag
      zrvCampaignName={adCampaignName}
      internalTagName={internalTagName}
      thirdPartyQueryParams={tagUrl.split('#')[0]?.split('?')[1]}
    />
  );
}
