import { Pressable, StyleSheet, View } from 'react-native';

import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';

interface Props {
  title: string;
  onPress: () => void;
  /** Leaves its place empty, so that what stands beside it doesn't move. */
  hide?: boolean;
  disabled?: boolean;
  testID?: string;
}

export function OptionalCancelButton({ title, onPress, hide = false, disabled = false, testID }: Props) {
  if (hide) return <View />;
  return (
    <Pressable role="button" disabled={disabled} onPress={onPress} style={styles.button} testID={testID}>
      <Text style={[styles.title, disabled && styles.disabled]}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 48, justifyContent: 'center' },
  title: { fontSize: 12, fontWeight: '500', borderBottomWidth: 1, borderBottomColor: COLORS.BRAND },
  disabled: { color: COLORS.LIGHT_GRAY },
});
