/*
 * Shows site cards in a horizontal row that snaps from one to the next, and tells the parent which
 * card has come to rest. Control runs both ways: the parent scrolls the row through snapTo, and
 * the row answers through onSnap. Both a swipe and a scroll begun by snapTo are noticed through
 * the list's viewability reports, which go into a watched index and from there to the current
 * onSnap.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type Ref } from 'react';
import { FlatList, ScrollView, StyleSheet, useWindowDimensions, View, type ViewToken } from 'react-native';

import { createWatched, useOnce } from '#/base/watched';
import { getScaledSize, SPACING } from '#/design/tokens/spacing';

import type { ClinicalTrialSite } from '../clinicalTrial';
import { Location } from './Location';

export interface SiteCarouselHandle {
  /**
   * Takes the place of the site in the sites array, the same index that onSnap reports.
   */
  snapTo: (index: number) => void;
}

interface Props {
  sites: ClinicalTrialSite[];
  trialId?: string;
  onSnap: (index: number) => void;
  ref?: Ref<SiteCarouselHandle>;
}

/** A card counts when it has come to rest; those that only pass by don't. */
const AT_REST = { itemVisiblePercentThreshold: 60, minimumViewTime: 250 };

/** The sites side by side, one at a time; the next one shows at the edge. */
export function SiteCarousel({ sites, trialId, onSnap, ref }: Props) {
  const window = useWindowDimensions();
  // In a window 400 wide a card takes 340, and the remaining 60 show the edge of the next one.
  const width = 0.85 * window.width;
  const listRef = useRef<FlatList<ClinicalTrialSite>>(null);
  // scrollToIndex can reach cards that aren't drawn yet only because getItemLayout below works out
  // their offsets.
  useImperativeHandle(ref, () => ({ snapTo: (index) => listRef.current?.scrollToIndex({ index, animated: true }) }));

  // A list keeps the first callback that it is given.
  const cardAtRest = useOnce(() => createWatched(0));
  // One card at most can pass the threshold: two would need 2 x 0.6 x 0.85 = 1.02 window widths.
  // While none does, the report is empty and the last index is kept.
  const follow = useOnce(() => ({ viewableItems: [card] }: { viewableItems: ViewToken[] }) => {
    if (card) cardAtRest.set(card.index ?? 0);
  });
  // Reads onSnap at the time of the call, so the single subscription doesn't hold on to the
  // callback of an old render.
  const tellSnap = useEffectEvent(() => onSnap(cardAtRest.get()));
  useEffect(() => cardAtRest.subscribe(() => tellSnap()), [cardAtRest]);

  // The item width, the layout and the snap interval have to agree, or the cards would stop off
  // their marks. The right padding lets the last card reach the left edge too: with three cards of
  // 340 and a padding of 60 in a window of 400, the furthest offset is 1080 - 400 = 680, just
  // where the third card starts.
  return (
    <FlatList
      ref={listRef}
      horizontal
      testID="TrialSiteCarousel"
      data={sites}
      keyExtractor={(site, index) => `${site.id}-${index}`}
      renderItem={({ item }) => (
        <View style={[styles.item, { width }]}>
          <ScrollView nestedScrollEnabled style={styles.card}>
            <Location site={item} trialId={trialId} />
          </ScrollView>
        </View>
      )}
      getItemLayout={(_sites, index) => ({ length: width, offset: width * index, index })}
      snapToInterval={width}
      decelerationRate="fast"
      disableIntervalMomentum
      showsHorizontalScrollIndicator={false}
      initialNumToRender={2}
      windowSize={5}
      viewabilityConfig={AT_REST}
      onViewableItemsChanged={follow}
      contentContainerStyle={{ paddingRight: window.width - width }}
      style={[styles.carousel, { height: 0.3 * getScaledSize() * window.height }]}
    />
  );
}

const styles = StyleSheet.create({
  carousel: { position: 'absolute', left: 0, right: 0, bottom: SPACING.TINY },
  item: { justifyContent: 'flex-end', paddingLeft: SPACING.SMALL },
  // Higher ones scroll within the row.
  card: { flexGrow: 0 },
});
