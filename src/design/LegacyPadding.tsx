import type { ViewProps } from 'react-native';
import { View } from 'react-native';

import { legacyStyledComponentsTheme } from '#/design/theme';

/** A caller's own style takes the place of the padding. */
export const LegacyPadding = (props: ViewProps) => (
  <View style={{ flex: 1, paddingBottom: legacyStyledComponentsTheme.pagePadding }} {...props} />
);
