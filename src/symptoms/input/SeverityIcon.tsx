import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { SYMPTOM_SEVERITY_COLORS } from '#/design/tokens/colors';

import { SYMPTOM_MILD, SYMPTOM_MODERATE, SYMPTOM_SEVERE, SYMPTOM_VERY_SEVERE } from '../severity';

interface Props {
  severity?: number;
  style?: StyleProp<ViewStyle>;
  barStyle?: StyleProp<ViewStyle>;
  isRounded?: boolean;
}

const colors = new Map<number, string>([
  [SYMPTOM_MODERATE, SYMPTOM_SEVERITY_COLORS.MODERATE],
  [SYMPTOM_SEVERE, SYMPTOM_SEVERITY_COLORS.SEVERE],
  [SYMPTOM_VERY_SEVERE, SYMPTOM_SEVERITY_COLORS.VERY_SEVERE],
]);

/** A severity as a stack of bars: the worse, the more and the darker. */
export function SeverityIcon({ severity = SYMPTOM_MILD, style, barStyle, isRounded = false }: Props) {
  const backgroundColor = colors.get(severity) ?? SYMPTOM_SEVERITY_COLORS.MILD;
  return (
    <View style={[styles.icon, style]}>
      {Array.from({ length: severity }, (_, index) => (
        <View key={index} style={[styles.bar, { backgroundColor }, isRounded && styles.rounded, barStyle]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center' },
  bar: { width: '75%', height: 5, marginVertical: 1 },
  rounded: { borderRadius: 10 },
});
