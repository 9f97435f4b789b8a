import { View, type ViewProps } from 'react-native';

import { legacyStyledComponentsTheme } from './theme';

/** A caller's own style takes the place of the padding. */
export function LegacyPadding(props: ViewProps) {
  return <View style={{ flex: 1, paddingBottom: legacyStyledComponentsTheme.pagePadding }} {...props} />;
}
