import { Pressable, StyleSheet, View } from 'react-native';

import { Checkbox } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { BodySmall, TitleSmall } from '#/design/typography';

import type { CheckAction } from './checkedMedications';

interface Props {
  med: { id: number; name: string; subtitle?: string };
  checked: boolean;
  dispatchCheck: (action: CheckAction) => void;
}

/** A member of a regimen, to be ticked. */
export function MedicationCheckbox({ med: { id, name, subtitle }, checked, dispatchCheck }: Props) {
  const { colors } = useAppTheme();
  const toggle = () => dispatchCheck({ type: checked ? 'uncheck' : 'check', id });
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={toggle}
      style={[styles.row, { borderBottomColor: colors.borderColorOnSurface }]}
    >
      <Checkbox
        status={checked ? 'checked' : 'unchecked'}
        color={colors.primary}
        accessibilityLabel={[name, subtitle].filter(Boolean).join(', ')}
        onPress={toggle}
        testID={`MedicationCheckbox-${id}`}
      />
      {/* The box says it all to screen readers. */}
      <View style={styles.label}>
        <TitleSmall>{name}</TitleSmall>
        {subtitle ? <BodySmall>{subtitle}</BodySmall> : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56, borderBottomWidth: 1 },
  label: { flex: 1, paddingVertical: 12 },
});
