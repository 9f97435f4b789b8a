/*
 * Draws the row that picture ads and native ads put above their content, and defines the props
 * they share. A spinner holds the place of the close button until a timer has run out. A press
 * then goes to the owner through `onClose`, which has to take the ad away, and is logged after
 * that.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import type { Ad } from '#/content/ads/adsService';
import { ActivityIndicator } from '#/design/kit';
import { BackButton } from '#/design/page/BackButton';
import { BodyLarge } from '#/design/typography';

export interface AdProps<Shown extends Ad = Ad> {
  ad: Shown;
  onClose: () => void;
  advertisingId: string | null;
}

const CLOSE_DELAY_MS = 3000;

/** The row above each ad. It can be closed after three seconds. */
export function CloseAd({ ad, onClose, advertisingId }: AdProps) {
  const [canClose, setCanClose] = useState(false);
  // The empty dependency list starts the delay once per mounting, so new props don't begin it
  // again. The cleanup stops the timer when the row leaves early.
  useEffect(() => {
    const timer = setTimeout(() => setCanClose(true), CLOSE_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  const close = () => {
    onClose();
    logAnalyticsEvent('Click', {
      feature_name: 'MoodTrackerModal',
      component_name: 'CloseAd',
      ad_type: ad.type,
      advertising_id: advertisingId,
      ad_campaign_name: ad.adCampaignName,
      ad_location: ad.adLocation,
    });
  };

  return (
    <View style={styles.row}>
      <BodyLarge style={styles.label}>Relevant for your selected diagnosis</BodyLarge>
      {canClose ? <BackButton backIcon="close" onPress={close} /> : <ActivityIndicator size={24} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: 16,
  },
  label: { width: '66%', fontWeight: '300' },
});
