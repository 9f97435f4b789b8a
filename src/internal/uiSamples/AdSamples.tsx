import { useState } from 'react';

import { NativeAd } from '#/content/ads/NativeAd';
import { StaticImageAd } from '#/content/ads/StaticImageAd';
import { useAdvertisingId } from '#/content/ads/useAdvertisingId';
import { useFetchAd } from '#/content/ads/useFetchAd';

import { Samples } from './Samples';

export function AdSamples() {
  return (
    <Samples
      title="Ads"
      samples={{
        StaticImageAd: <AdSample adLocation="mood-tracker-modal" />,
        NativeAd: <AdSample adLocation="components" />,
      }}
    />
  );
}

function AdSample({ adLocation }: { adLocation: string }) {
  const { data: ad } = useFetchAd(adLocation);
  const { advertisingId = null } = useAdvertisingId();
  const [isClosed, setIsClosed] = useState(false);
  const close = () => setIsClosed(true);

  if (isClosed) return null;
  if (ad?.type === 'staticImageAd') return <StaticImageAd ad={ad} onClose={close} advertisingId={advertisingId} />;
  if (ad?.type === 'nativeAd') return <NativeAd ad={ad} onClose={close} advertisingId={advertisingId} />;
  return null;
}
