import type { ReactNode } from 'react';
import { View } from 'react-native';

import { TitleLarge } from '#/design/typography';

interface Props {
  title?: string;
  /** What the opener puts between the title and the content. */
  topChildren?: ReactNode;
  defaultMarginHorizontal: number;
}

export function StaticContentTopContent({ title, topChildren, defaultMarginHorizontal }: Props) {
  return (
    <View style={{ marginHorizontal: defaultMarginHorizontal }}>
      {title ? (
        <View accessible accessibilityRole="header">
          <TitleLarge>{title}</TitleLarge>
        </View>
      ) : null}
      {topChildren}
    </View>
  );
}
