/*
 * Shows a picture ad and reports on it in three ways: analytics events for the view, the
 * impression and the tap, requests to the outside tag addresses, and the app's own pixel. Mounting
 * the component sets the measurements going, apart from the impression, which waits for a timer.
 * The picture itself waits for the first layout, and a tap on it either opens an address or runs
 * an action.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import type { StaticImageAdData } from '#/content/ads/adsService';
import { CloseAd, type AdProps } from '#/content/ads/CloseAd';
import { useTrackingTag, ZrvTrackingTag } from '#/content/ads/trackingTags';
import { ScalableImage } from '#/design/ScalableImage';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import { openURL } from '#/navigation/openURL';
import { WebView } from '#/platform/webView';

/**
 * Goes out with the impression event too, so a changed delay can be told from the data.
 */
const IMPRESSION_DELAY_MS = 1000;
const PICTURE_SHARE_OF_WIDTH = 0.85;

/** A picture that leads somewhere, with the tags that measure its showing. */
export function StaticImageAd({ ad, onClose, advertisingId }: AdProps<StaticImageAdData>) {
  // Zero means not laid out yet, and the picture is left out until then because its size depends
  // on the column: 300 wide gives a picture of 255.
  const [width, setWidth] = useState(0);
  const press = useAdPress(ad, advertisingId);
  useAdEvents(ad, advertisingId);

  return (
    <View style={styles.column} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <CloseAd ad={ad} onClose={onClose} advertisingId={advertisingId} />
      {width > 0 && (
        <Pressable testID="StaticImageAd" accessibilityRole="link" accessibilityLabel="Advertisement" onPress={press}>
          <ScalableImage source={{ uri: ad.imageUrl }} width={PICTURE_SHARE_OF_WIDTH * width} />
        </Pressable>
      )}
      {ad.thirdPartyVendorTrackingTag && (
        <View aria-hidden pointerEvents="none" style={styles.vendorTag}>
          <WebView isolated source={{ html: ad.thirdPartyVendorTrackingTag }} />
        </View>
      )}
      <ZrvTrackingTag zrvCampaignName={ad.adCampaignName} thirdPartyQueryParams={ad.thirdPartyQueryParams} />
    </View>
  );
}

function useAdEvents(ad: StaticImageAdData, advertisingId: string | null): void {
  const { adCampaignName, adLocation, crossixImpressionUrl, agencyImpressionTagUrl } = ad;
  useAnalyticsViewEvent('StaticImageAd-Ad-View', {
    advertising_id: advertisingId,
    ad_campaign_name: adCampaignName,
    ad_location: adLocation,
  });

  // Depends on the single values and not on `ad`, so an equal ad in a new object doesn't start the
  // second over. Leaving earlier clears the timer, and no impression is logged.
  useEffect(() => {
    const logImpression = () =>
      logAnalyticsEvent('StaticImageAd-Ad-Impression', {
        advertising_id: advertisingId,
        ad_campaign_name: adCampaignName,
        ad_location: adLocation,
        impression_delay_ms: IMPRESSION_DELAY_MS,
      });
    const timer = setTimeout(logImpression, IMPRESSION_DELAY_MS);
    return () => clearTimeout(timer);
  }, [advertisingId, adCampaignName, adLocation]);

  // The two tags need different `tagType`s: the query key holds only the campaign name and the
  // type, so with equal ones the second address would count as already requested. A tag without an
  // address isn't sent.
  const showing = { advertisingId, adCampaignName, adLocation };
  useTrackingTag({ ...showing, tagUrl: crossixImpressionUrl, tagType: 'crossixImpressionTag' });
  useTrackingTag({ ...showing, tagUrl: agencyImpressionTagUrl, tagType: 'agencyImpressionTag' });
}

function useAdPress(ad: StaticImageAdData, advertisingId: string | null): () => void {
  const { executeAction } = useExecuteAction();
  const { destinationType, destinationOrClickTagUrl: url = '', action, adCampaignName, adLocation } = ad;

  const openLink = async () => {
    // The tap is logged only once `openURL` has succeeded. Failures must be caught here, since the
    // press handler doesn't wait for the promise and nobody else would see them.
    try {
      await openURL(url);
      logAnalyticsEvent('StaticImageAd-Ad-Engage', {
        advertising_id: advertisingId,
        click_tag_url: url,
        tag_type: 'clickTag',
        ad_campaign_name: adCampaignName,
        ad_location: adLocation,
      });
    } catch (error) {
      trackError(error);
    }
  };

  // The type comes from the server as a plain string, so a value unknown to the app can arrive;
  // the tap then does nothing but report it.
  return () => {
    if (destinationType === 'externalLink') void openLink();
    else if (destinationType === 'actionDefined') void executeAction(action);
    else trackError(`Unsupported static image ad destinationType: ${destinationType}.`);
  };
}

/**
 * The vendor's page must be mounted to run its tag, so it stays in the tree as a single
 * transparent point that takes no room in the column.
 */
const styles = StyleSheet.create({
  column: { width: '100%', alignItems: 'center' },
  vendorTag: { position: 'absolute', width: 1, height: 1, opacity: 0 },
});
