import { View } from 'react-native';

import type { NativeAdData } from '#/analytics/ads/adsService';
import { CloseAd, type AdProps } from '#/analytics/ads/CloseAd';
import { BaseInterfaceComponent } from '#/content/elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '#/content/elements/getKeyWithFallback';

/** An ad that the server describes like any other content; its events and tags come with the content. */
export function NativeAd({ ad, onClose, advertisingId }: AdProps<NativeAdData>) {
  return (
    <View>
      <CloseAd ad={ad} onClose={onClose} advertisingId={advertisingId} />
      <BaseInterfaceComponent
        key={getKeyWithFallback(ad.content, 0)}
        element={ad.content}
        isFirst
        isLast
      />
    </View>
  );
}
