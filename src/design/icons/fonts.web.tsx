/** The icon fonts in browsers. The icons that the code names come with the page, all others when one is to be drawn. */
import { type ComponentType, useEffect } from 'react';
import { Text, View } from 'react-native';

import { createWatched, useWatched } from '#/base/watched';

import type { FontIconProps, MaterialIconName, ServerIconProps } from './allIcons';
import { appGlyphs } from './appGlyphs';

export type { MaterialCommunityIconName } from './allIcons';

type AllIcons = typeof import('./allIcons');

const allIcons = createWatched<AllIcons | undefined>(undefined);

function createIcon<Props extends FontIconProps<string | undefined> & { otherwise?: string }>(
  family: keyof typeof appGlyphs,
  pick: (icons: AllIcons) => ComponentType<Props>,
) {
  return function Icon(props: Props) {
    const { otherwise, name = otherwise, size = 12, color = 'black', style, ...text } = props;
    const glyph = name && appGlyphs[family][name];
    const icons = useWatched(allIcons);
    const isMissing = !glyph && !icons;
    useEffect(() => {
      // Without a connection the place stays empty until another icon asks.
      if (isMissing) import('./allIcons').then(allIcons.set, () => {});
    }, [isMissing]);

    if (glyph) {
      const font = { fontFamily: family, fontWeight: 'normal', fontStyle: 'normal' } as const;
      return (
        <Text aria-hidden selectable={false} {...text} style={[{ fontSize: size, color, minWidth: size }, style, font]}>
          {String.fromCodePoint(glyph)}
        </Text>
      );
    }
    const OtherIcon = icons && pick(icons);
    return OtherIcon ? <OtherIcon {...props} /> : <View style={{ width: size, height: size }} />;
  };
}

export const MaterialCommunityIcon = createIcon<FontIconProps<string>>('MaterialDesignIcons', (icons) => icons.MaterialCommunityIcon);
export const MaterialIcon = createIcon<FontIconProps<MaterialIconName>>('MaterialIcons', (icons) => icons.MaterialIcon);
export const ServerMaterialIcon = createIcon<ServerIconProps>('MaterialIcons', (icons) => icons.ServerMaterialIcon);

/** What the component kit draws with. */
export default MaterialCommunityIcon;
