import { Pressable, StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { TitleLarge, TitleMedium } from '#/design/typography';

import { MedicationModal } from '../MedicationModal';

interface Props {
  isVisible: boolean;
  setVisible: (isVisible: boolean) => void;
  value: string | null;
  onSubmit: (foodInfo: string | null) => void;
}

const OPTIONS = [
  { label: 'Take before food', value: 'Take before food' },
  { label: 'Take with food', value: 'Take with food' },
  { label: 'Take after food', value: 'Take after food' },
  { label: 'None', value: null },
];

export function MedicationsFoodInfoModal({ isVisible, setVisible, value, onSubmit }: Props) {
  const close = () => setVisible(false);

  return (
    <MedicationModal isVisible={isVisible} onClose={close} testID="MedicationsFoodInfoModal">
      <MaterialCommunityIcon name="silverware-fork-knife" size={45} color="#FFBFC4" />
      <View accessible accessibilityRole="header" style={styles.title}>
        <TitleLarge style={styles.centred}>What food instructions are there?</TitleLarge>
      </View>
      <View role="radiogroup" style={styles.options}>
        {OPTIONS.map((option) => (
          <FoodInfoRadioButton
            key={option.label}
            label={option.label}
            isChecked={option.value === value}
            onPress={() => {
              onSubmit(option.value);
              close();
            }}
          />
        ))}
      </View>
      <PrimaryButton styleVariant="outlined" onPress={close} style={styles.cancel}>
        Cancel
      </PrimaryButton>
    </MedicationModal>
  );
}

function FoodInfoRadioButton({ label, isChecked, onPress }: { label: string; isChecked: boolean; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <Pressable
      role="radio"
      aria-checked={isChecked}
      onPress={onPress}
      style={[styles.option, { borderBottomColor: colors.borderColorOnSurface }]}
      testID={`FoodInfo-${label}`}
    >
      <MaterialCommunityIcon
        name={isChecked ? 'radiobox-marked' : 'radiobox-blank'}
        size={24}
        color={isChecked ? colors.primary : colors.icon}
      />
      <TitleMedium emphasis="medium">{label}</TitleMedium>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: 15 },
  centred: { textAlign: 'center' },
  options: { alignSelf: 'stretch' },
  option: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 15, borderBottomWidth: 1 },
  cancel: { marginTop: 35 },
});
