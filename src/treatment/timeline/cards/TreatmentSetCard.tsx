import { Pressable, StyleSheet, View } from 'react-native';

import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { Label, Paragraph } from '#/design/typography';

import { DisabledOverlay, PressedOverlay } from '../kit/overlays';

interface Props {
  title?: string;
  description?: string;
  onPress?: () => void;
  disabled?: boolean;
}

/** Treatments that are suggested together. */
export function TreatmentSetCard({ title, description, onPress, disabled = false }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={styles.card}
      testID="TreatmentSetCard"
    >
      {({ pressed }) => (
        <>
          <View style={styles.texts}>
            <Label size="medium" emphasis="high">
              {title}
            </Label>
            {description ? (
              <Paragraph size="small" emphasis="medium">
                {description}
              </Paragraph>
            ) : null}
          </View>
          <IconByKey iconKey="chevron-right" size={20} color={COLORS.DARK_GRAY} />
          {disabled ? <DisabledOverlay /> : null}
          {pressed ? <PressedOverlay /> : null}
        </>
      )}
    </Pressable>
  );
}

export const CARD_SHADOW = '0px 4px 16px rgba(0, 0, 0, 0.12)';

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    padding: 16,
    borderWidth: 1,
    borderColor: COLORS.GRAY_200,
    borderRadius: 12,
    backgroundColor: COLORS.WHITE,
    boxShadow: CARD_SHADOW,
  },
  texts: { flex: 1, gap: 4 },
});
