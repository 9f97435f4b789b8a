import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SPACING } from '#/design/tokens/spacing';
import { LegacyLargeTitle } from '#/design/typography';
import type { Position } from '#/platform/location/types';
import { MapView } from '#/platform/map';
import type { MapHandle, MapRegion } from '#/platform/map/types';

import type { ClinicalTrial } from '../clinicalTrial';
import { openDirections } from './openDirections';
import { SiteCarousel, type SiteCarouselHandle } from './SiteCarousel';
import { positionOf } from './sitePosition';

/** People look around within this many degrees without the map taking it for another place. */
const LOOKING_AROUND = 0.0075;

const around = (center: Position): MapRegion => ({ ...center, latitudeDelta: 0.01, longitudeDelta: 0.005 });

/** The sites of a trial on a map, and their cards in a row that moves in step with it. */
export function ClinicalTrialsLocationsMap({ item }: { item: ClinicalTrial }) {
  const { site: sites = [], trialId } = item;
  const positions = sites.map(positionOf);
  const first = positions.find((position) => position !== undefined);
  const mapRef = useRef<MapHandle>(null);
  const carouselRef = useRef<SiteCarouselHandle>(null);
  const isCentered = useRef(false);
  /** What the map is told to show. */
  const [region, setRegion] = useState(() => around(first ?? { latitude: 0, longitude: 0 }));
  /** Sites go by their place in the list: not each has an id. */
  const [selected, setSelected] = useState<number>();
  /** Its marker takes no taps, once people have moved away from it. */
  const [passedOver, setPassedOver] = useState<number>();

  function centerOnFirst() {
    if (isCentered.current || !first) return;
    isCentered.current = true;
    const target = around(first);
    if (mapRef.current?.animateCamera) mapRef.current.animateCamera(first, 1);
    else mapRef.current?.animateToRegion(target, 1000);
    setRegion(target);
  }

  function animateMapToLocation(index: number) {
    const position = positions[index];
    if (!position?.latitude || !position.longitude || !mapRef.current) return;
    setRegion(around(position));
    setSelected(index);
  }

  function onMarkerSelect(index: number) {
    if (index === passedOver) return;
    carouselRef.current?.snapTo(index);
    animateMapToLocation(index);
  }

  function openDirectionsTo(index: number) {
    const position = positions[index];
    if (position) void openDirections(position.latitude, position.longitude);
  }

  function adopt(reported: MapRegion) {
    const isElsewhere = (['latitude', 'longitude'] as const).some(
      (name) => Math.abs(reported[name] - region[name]) > LOOKING_AROUND,
    );
    if (!isElsewhere) return;
    // Not while the map is still telling, or the two drive each other in circles.
    setTimeout(() => {
      setRegion(reported);
      if (selected !== undefined) setPassedOver(selected);
    });
  }

  return (
    <View style={styles.page}>
      <LegacyLargeTitle role="heading" style={styles.title}>
        Locations
      </LegacyLargeTitle>
      <View style={styles.map}>
        <MapView
          ref={mapRef}
          testID="TrialSiteMap"
          style={StyleSheet.absoluteFill}
          region={region}
          markers={sites.flatMap(({ name }, index) => {
            const position = positions[index];
            return position ? [{ ...position, key: String(index), title: name, description: 'Tap to get directions' }] : [];
          })}
          onReady={centerOnFirst}
          onRegionChangeComplete={adopt}
          onMarkerPress={(key) => onMarkerSelect(Number(key))}
          onCalloutPress={(key) => openDirectionsTo(Number(key))}
        />
        <SiteCarousel ref={carouselRef} sites={sites} trialId={trialId} onSnap={animateMapToLocation} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  title: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  map: { flex: 1 },
});
