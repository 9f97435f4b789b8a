import { useImperativeHandle, useRef, useState } from 'react';
import VendorMap, { Marker } from 'react-native-maps';

import type { MapViewProps } from './types';

/** The phone's own map. Whoever draws it decides where it goes: a tap on a marker moves nothing. */
export function PhoneMap({ region, markers, ref, ...props }: MapViewProps) {
  const map = useRef<VendorMap>(null);
  const [initialRegion] = useState(region);
  useImperativeHandle(ref, () => ({
    animateCamera: (center, duration) => map.current?.animateCamera({ center }, { duration }),
    animateToRegion: (target, duration) => map.current?.animateToRegion(target, duration),
  }));

  return (
    <VendorMap
      ref={map}
      testID={props.testID}
      style={props.style}
      initialRegion={initialRegion}
      region={region}
      moveOnMarkerPress={false}
      toolbarEnabled={false}
      onMapReady={() => props.onReady?.()}
      onRegionChangeComplete={props.onRegionChangeComplete}
    >
      {markers.map(({ key, title, description, ...coordinate }) => (
        <Marker
          key={key}
          coordinate={coordinate}
          title={title}
          description={description}
          onPress={() => props.onMarkerPress?.(key)}
          onCalloutPress={() => props.onCalloutPress?.(key)}
        />
      ))}
    </VendorMap>
  );
}
