import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useAppTheme } from '#/design/theme';
import { RADIUS } from '#/design/tokens/spacing';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The thin frame around a card. */
export function UltraCompactCard({ children, style, testID }: Props) {
  const { colors } = useAppTheme();
  const frame = {
    width: '100%',
    borderWidth: 1,
    borderColor: colors.borderColorOnSurface,
    borderRadius: RADIUS.STANDARD,
  } as const;
  return (
    <View testID={testID} style={[frame, style]}>
      {children}
    </View>
  );
}
