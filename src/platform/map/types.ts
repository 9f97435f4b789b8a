import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { Position } from '../location/types';

/** What a map shows: its middle, and how many degrees it is high and wide. */
export interface MapRegion extends Position {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface MapMarker extends Position {
  key: string;
  /** The two lines of the bubble that a tap opens. */
  title?: string;
  description?: string;
}

export interface MapHandle {
  /** Absent where a map moves by regions only. */
  animateCamera?(center: Position, durationMs: number): void;
  animateToRegion(region: MapRegion, durationMs: number): void;
}

export interface MapViewProps {
  /** The map moves there each time that another record is given. */
  region: MapRegion;
  markers: readonly MapMarker[];
  onReady?: () => void;
  /** Told when the map has come to rest, whoever moved it. */
  onRegionChangeComplete?: (region: MapRegion) => void;
  onMarkerPress?: (key: string) => void;
  onCalloutPress?: (key: string) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<MapHandle>;
}
