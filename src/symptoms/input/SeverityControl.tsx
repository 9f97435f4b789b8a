import { Keyboard, Pressable, StyleSheet, View } from 'react-native';

import { useAppTheme } from '#/design/theme';
import { BodyMedium, Caption } from '#/design/typography';

import { severityMap } from '../severity';
import { SeverityIcon } from './SeverityIcon';

interface Props {
  currentSeverity?: number;
  onPress?: (severity: number) => void;
  viewingExistingSymptom?: boolean;
  testID?: string;
}

export function SeverityControl({ currentSeverity, onPress, viewingExistingSymptom = false, testID }: Props) {
  return (
    <View testID={testID}>
      <BodyMedium style={styles.label}>{viewingExistingSymptom ? 'Edit severity' : 'Severity'}</BodyMedium>
      <View role="radiogroup" style={styles.row}>
        {severityMap.map(({ severity, label }) => (
          <SeverityButton
            key={severity}
            severity={severity}
            label={label}
            isChosen={severity === currentSeverity}
            onPress={() => onPress?.(severity)}
            testID={testID && `${testID}${severity}Button`}
          />
        ))}
      </View>
    </View>
  );
}

interface SeverityButtonProps {
  severity: number;
  label: string;
  isChosen: boolean;
  onPress: () => void;
  testID?: string;
}

function SeverityButton({ severity, label, isChosen, onPress, testID }: SeverityButtonProps) {
  const { colors } = useAppTheme();

  function press() {
    Keyboard.dismiss();
    onPress();
  }

  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={isChosen}
      testID={testID}
      onPress={press}
      style={[styles.button, { borderColor: isChosen ? colors.primary : colors.borderColorOnSurface }, isChosen && styles.chosen]}
    >
      <SeverityIcon severity={severity} style={styles.icon} />
      <Caption emphasis="medium" style={styles.buttonText}>
        {label}
      </Caption>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: 8, marginBottom: 8 },
  row: { flexDirection: 'row', columnGap: 6 },
  button: { flex: 1, alignItems: 'center', paddingVertical: 9, paddingHorizontal: 1, borderWidth: 1, borderRadius: 4 },
  // The thicker frame takes its room from the padding: nothing moves.
  chosen: { borderWidth: 2, paddingVertical: 8, paddingHorizontal: 0 },
  icon: { width: 30, height: 30 },
  buttonText: { marginTop: 4, letterSpacing: 0, textAlign: 'center' },
});
