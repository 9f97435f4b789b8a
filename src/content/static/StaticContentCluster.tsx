import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { StaticContentItemData } from './contentGraph';
import { StaticContentItem, type ItemPlace } from './StaticContentItem';

interface Props extends Pick<ItemPlace, 'contentGraph' | 'additionalEventData' | 'fullHeight'> {
  item: { content?: StaticContentItemData[]; style?: ViewStyle };
}

/** Items in a box of their own, below or beside one another. */
export function StaticContentCluster({ item: { content = [], style }, ...page }: Props) {
  return (
    <View style={[page.fullHeight && styles.fullHeight, style]}>
      {content.map((item, index) => (
        <StaticContentItem
          key={`clusterItem-${index}`}
          isNested
          item={item}
          isRowCluster={style?.flexDirection === 'row'}
          {...page}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ fullHeight: { height: '100%' } });
