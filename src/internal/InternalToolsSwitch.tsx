/*
 * Draws a label beside a switch; the value belongs to the caller, which has to store what
 * `onChange` reports and pass it back.
 */
import { StyleSheet, View } from 'react-native';

import { Switch } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { BodyMedium } from '#/design/typography';

interface Props {
  label: string;
  value: boolean;
  /**
   * Gets the new value itself, unlike the checkbox's `onPress`, which leaves it to the caller to
   * flip the old one.
   */
  onChange: (value: boolean) => void;
}

export function InternalToolsSwitch({ label, value, onChange }: Props) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.row}>
      <BodyMedium style={styles.label}>{label}</BodyMedium>
      <Switch
        testID={`InternalToolsSwitch-${label}`}
        accessibilityLabel={label}
        color={colors.primary}
        value={value}
        onValueChange={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: 8 },
  label: { flexShrink: 1 },
});
