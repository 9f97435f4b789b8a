import { FlatList, StyleSheet, View, type ListRenderItem } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { carouselCardLeftPadding, carouselCardScaleFactor, cardWidth } from '#/design/tokens/surfaces';

import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '../elements/getKeyWithFallback';
import type { InterfaceElement } from '../elements/interfaceElement';
import { cardStyles } from './cardStyles';

export interface CardCarouselProps {
  /** Basic and full-bleed cards; others leave their page empty. */
  items?: readonly InterfaceElement[];
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  testID?: string;
}

const PAGE_WIDTH = cardWidth * carouselCardScaleFactor + carouselCardLeftPadding;
const CARD_KINDS = ['basicCard', 'fullBleedCard'];

/** Cards side by side, one to a page; the next one shows at the edge. */
export function CardCarousel({ items = [], analyticsInfo, isFirst = false, testID }: CardCarouselProps) {
  if (items.length === 0) return null;

  const renderItem: ListRenderItem<InterfaceElement> = ({ item }) => (
    <View style={styles.page}>
      {CARD_KINDS.includes(item.type) ? <BaseInterfaceComponent element={item} isFirst={isFirst} inCarousel /> : null}
    </View>
  );

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <FlatList
        horizontal
        pagingEnabled
        snapToInterval={PAGE_WIDTH}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        data={items}
        renderItem={renderItem}
        keyExtractor={getKeyWithFallback}
        getItemLayout={(_items, index) => ({ length: PAGE_WIDTH, offset: PAGE_WIDTH * index, index })}
        initialNumToRender={2}
        windowSize={3}
        style={[styles.carousel, !isFirst && cardStyles.distance]}
        testID={testID}
      />
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  carousel: { width: '110%' },
  page: { width: PAGE_WIDTH, minHeight: (cardWidth * 5) / 6 },
});
