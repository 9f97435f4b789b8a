import { FlatList, type ListRenderItem, type StyleProp, type ViewStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';

import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '../elements/getKeyWithFallback';
import type { InterfaceElement } from '../elements/interfaceElement';
import { SurfaceWrapper } from '../home/sectionFrame';

export interface ClusterProps {
  elements?: readonly InterfaceElement[];
  hasDropShadow?: boolean;
  isFirstOnPage?: boolean;
  isLastOnPage?: boolean;
  analyticsInfo?: AnalyticsInfo;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Elements on one surface. */
export function Cluster({ elements = [], analyticsInfo, ...surface }: ClusterProps) {
  if (elements.length === 0) return null;

  const renderItem: ListRenderItem<InterfaceElement> = ({ item, index }) => (
    <BaseInterfaceComponent
      element={item}
      isFirst={index === 0}
      isLast={index === elements.length - 1}
      isBeforeBookend={elements[index + 1]?.type === 'bookend'}
      isInCluster
    />
  );

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <SurfaceWrapper {...surface}>
        <FlatList
          data={elements}
          renderItem={renderItem}
          keyExtractor={getKeyWithFallback}
          scrollEnabled={false}
          initialNumToRender={5}
          maxToRenderPerBatch={10}
          updateCellsBatchingPeriod={50}
          windowSize={5}
          removeClippedSubviews
        />
      </SurfaceWrapper>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}
