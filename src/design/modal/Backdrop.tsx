import { Animated, Pressable, StyleSheet } from 'react-native';

import { useAppTheme } from '../theme';

interface Props {
  /** How far it is there, from 0 to 1. */
  presence: Animated.Value;
  color?: string;
  /** Without it there is nothing to press, and nothing that screen readers would come to. */
  onPress?: () => void;
  label: string;
  testID?: string;
}

/** What lies between a page and what has opened over it. */
export function Backdrop({ presence, color, onPress, label, testID }: Props) {
  const { colors } = useAppTheme();
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color ?? colors.backdrop, opacity: presence }]}>
      {onPress ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label}
          testID={testID}
          onPress={onPress}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
    </Animated.View>
  );
}
