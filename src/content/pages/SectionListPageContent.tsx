import { useRef } from 'react';
import { SectionList, View, type StyleProp, type ViewStyle } from 'react-native';

import { useAutoScrollEffect } from '#/design/page/autoScroll';
import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import { getKeyWithFallback } from '../elements/getKeyWithFallback';
import type { InterfaceElement } from '../elements/interfaceElement';
import { ListTopContext } from './autoScrollTarget';

export interface ContentSection {
  key: string;
  data: InterfaceElement[];
  header?: InterfaceElement;
  footer?: InterfaceElement;
}

interface Props {
  sections: readonly ContentSection[];
  onEndReached?: () => unknown;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** A long list whose elements stand in sections. */
export function SectionListPageContent({ sections, onEndReached, style, contentContainerStyle }: Props) {
  const list = useRef<SectionList<InterfaceElement, ContentSection>>(null);
  const top = useRef<View>(null);
  useAutoScrollEffect((y) => list.current?.getScrollResponder()?.scrollTo({ y, animated: true }));

  return (
    <ListTopContext value={top}>
      <SectionList
        ref={list}
        sections={sections}
        keyExtractor={getKeyWithFallback}
        renderItem={({ item }) => <BaseInterfaceComponent element={item} />}
        renderSectionHeader={({ section: { header } }) => (header ? <BaseInterfaceComponent element={header} /> : null)}
        renderSectionFooter={({ section: { footer } }) => (footer ? <BaseInterfaceComponent element={footer} /> : null)}
        stickySectionHeadersEnabled={false}
        onEndReached={onEndReached}
        style={style}
        contentContainerStyle={contentContainerStyle}
        ListHeaderComponent={<View ref={top} collapsable={false} />}
      />
    </ListTopContext>
  );
}
