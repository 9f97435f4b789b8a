import { lazy, Suspense } from 'react';

import { buildSettings } from '../buildSettings';
import { PlainMap } from './PlainMap';
import type { MapViewProps } from './types';

const PhoneMap = lazy(() => import('./PhoneMap.android').then((m) => ({ default: m.PhoneMap })));

/** Without a key the phone's map would end the app. */
export function MapView(props: MapViewProps) {
  if (!buildSettings.RN_GOOGLE_MAPS_API_KEY) return <PlainMap {...props} />;
  return (
    <Suspense fallback={null}>
      <PhoneMap {...props} />
    </Suspense>
  );
}
