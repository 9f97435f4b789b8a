import { apiClient } from '#/base/api/apiClient';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import type { InterfaceElement } from '../elements/interfaceElement';

interface AdCampaign {
  adCampaignName: string;
  adLocation: string;
}

export interface StaticImageAdData extends AdCampaign {
  type: 'staticImageAd';
  imageUrl: string;
  /** What a tap does: "externalLink" opens the address, "actionDefined" runs the action. */
  destinationType: string;
  destinationOrClickTagUrl?: string;
  action?: DataDrivenAction;
  crossixImpressionUrl?: string;
  agencyImpressionTagUrl?: string;
  /** A vendor's HTML page that measures the showing. */
  thirdPartyVendorTrackingTag?: string;
  /** Begin the address of the app's own pixel. */
  thirdPartyQueryParams?: string;
}

export interface NativeAdData extends AdCampaign {
  type: 'nativeAd';
  content: InterfaceElement;
}

export type Ad = StaticImageAdData | NativeAdData;

/** A measurement tag that the backend fires for the app. */
export interface PostTagBody {
  tagUrl: string;
  advertisingId: string | null;
  adCampaignName: string;
  adChannel: string;
  tagType: string;
  internalTagName?: string;
  additionalEventData?: Record<string, unknown>;
}

/** For measurements: a second sending would count twice. */
export const SENT_ONCE = { retries: 0 };

export class AdsService {
  /** The ad for this place in the app; nothing when there is none. */
  async getAd(advertisingId: string | null, adLocation: string): Promise<Ad | null> {
    const path = `/ads?advertisingId=${advertisingId}&adLocation=${adLocation}`;
    const { data } = await apiClient.get<Ad | ''>(path, { mayBeEmpty: true });
    return data || null;
  }

  async processAndFireTag(body: PostTagBody): Promise<void> {
    await apiClient.post('/ads/tag', body, SENT_ONCE);
  }
}

export const adsService = new AdsService();
