import { View } from 'react-native';

import { useAppTheme } from '#/design/theme';

/** The rule between small cards. */
export function BasicSmallCardDivider({ testID }: { testID?: string }) {
  const { colors } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{ width: '100%', borderBottomWidth: 1, borderBottomColor: colors.borderColorOnSurface }}
    />
  );
}
