import { View, type StyleProp, type ViewStyle } from 'react-native';

import { ActivityIndicator } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';

export function LoadingView({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View testID="LoadingView" style={style}>
      <ActivityIndicator size="large" color={COLORS.ZRV_ORANGE} />
    </View>
  );
}
