import { View } from 'react-native';

import type { NativeAdData } from '#/content/ads/adsService';
import { CloseAd, type AdProps } from '#/content/ads/CloseAd';
import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '../elements/getKeyWithFallback';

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
