/*
 * Draws a labelled checkbox whose box and text both call the same handler; the checked state
 * belongs to the caller.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { Checkbox } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { BodyLarge } from '#/design/typography';

interface Props {
  label: string;
  isChecked: boolean;
  onPress: () => void;
}

/**
 * The text's pressable is not an accessibility element of its own; the box carries the label for
 * screen readers and works as the control.
 */
export function InternalToolsCheckbox({ label, isChecked, onPress }: Props) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.row}>
      <Checkbox.Android
        accessibilityLabel={label}
        status={isChecked ? 'checked' : 'unchecked'}
        color={colors.primary}
        onPress={onPress}
      />
      <Pressable testID={`InternalToolsCheckbox-${label}`} accessible={false} onPress={onPress} style={styles.label}>
        <BodyLarge>{label}</BodyLarge>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  label: { flexShrink: 1 },
});
