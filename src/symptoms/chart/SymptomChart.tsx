import { useEffect, useReducer } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useToday } from '#/base/useToday';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyMedium, Caption, LabelMedium } from '#/design/typography';

import { getCurrentTimePeriodLabel, type CountedOccurrence } from './chartData';
import { initialChartState, reducer } from './chartState';
import { colors as severityColors } from './colors';
import { StackedBars } from './StackedBars';
import { TimePeriodOptions } from './timePeriods';

interface Props {
  /** The same list for as long as nothing in it has changed. */
  symptomOccurrences: readonly CountedOccurrence[];
  /** Of each entry of the legend. */
  style?: StyleProp<ViewStyle>;
}

/** How many symptoms were logged by day, week or month, and how severe they were. */
export function SymptomChart({ symptomOccurrences, style }: Props) {
  const { colors } = useAppTheme();
  const [state, dispatch] = useReducer(reducer, symptomOccurrences, initialChartState);
  const { chartData, selectedTimePeriodOption: option, startOfDateRange, endOfDateRange } = state;
  const today = useToday();
  useEffect(() => dispatch({ type: 'dayChanged' }), [today]);
  useEffect(() => dispatch({ type: 'occurrencesUpdated', newData: symptomOccurrences }), [symptomOccurrences]);

  return (
    <View testID="SymptomChart">
      <View role="radiogroup" style={[styles.periods, { borderColor: colors.borderColorOnSurface }]}>
        {Object.values(TimePeriodOptions).map((one) => {
          const isSelected = one === option;
          return (
            <Pressable
              key={one.label}
              accessibilityRole="radio"
              aria-checked={isSelected}
              testID={`SymptomChart${one.label}Button`}
              onPress={() => dispatch({ type: 'switchedSelectedTimePeriodOption', selectedOption: one })}
              style={[styles.period, { backgroundColor: isSelected ? colors.primary : colors.background }]}
            >
              <LabelMedium
                numberOfLines={1}
                adjustsFontSizeToFit
                emphasis="medium"
                style={isSelected && { color: colors.textOnPrimary }}
              >
                {one.label}
              </LabelMedium>
            </Pressable>
          );
        })}
      </View>
      <View style={styles.shift}>
        <ShiftButton icon="chevron-left" label="Earlier" onPress={() => dispatch({ type: 'shiftedTimeBack' })} />
        <BodyMedium testID="SymptomChartPeriod" style={styles.shownPeriod}>
          {getCurrentTimePeriodLabel(startOfDateRange, endOfDateRange, option)}
        </BodyMedium>
        <ShiftButton icon="chevron-right" label="Later" onPress={() => dispatch({ type: 'shiftedTimeForward' })} />
        <View style={styles.reset}>
          <ShiftButton icon="calendar-blank" label="Back to today" onPress={() => dispatch({ type: 'resetTimePeriod' })} />
          <View style={[styles.todayMark, { backgroundColor: colors.primary }]} />
        </View>
      </View>
      <StackedBars columns={chartData} leastTop={option.gridMin} />
      <View style={styles.legend}>
        {severityColors.toReversed().map(({ label, color }) => (
          <View key={label} style={[styles.legendEntry, style]}>
            <View style={[styles.legendColor, { backgroundColor: color }]} />
            <Caption style={styles.legendText}>{label}</Caption>
          </View>
        ))}
      </View>
    </View>
  );
}

interface ShiftButtonProps {
  icon: string;
  label: string;
  onPress: () => void;
}

function ShiftButton({ icon, label, onPress }: ShiftButtonProps) {
  const { colors } = useAppTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      testID={`SymptomChart-${icon}`}
      onPress={onPress}
      style={({ pressed }) => [styles.shiftButton, pressed && styles.pressed]}
    >
      <MaterialCommunityIcon name={icon} size={26} color={colors.icon} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  periods: { flexDirection: 'row', marginTop: 16, borderWidth: 1, borderRadius: 8, overflow: 'hidden' },
  period: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: 4 },
  shift: { flexDirection: 'row', alignItems: 'center', marginVertical: 4 },
  shownPeriod: { flexShrink: 1, textAlign: 'center', letterSpacing: 0 },
  shiftButton: { alignItems: 'center', justifyContent: 'center', width: 44, height: 48 },
  pressed: { opacity: 0.4 },
  reset: { marginLeft: 'auto' },
  todayMark: { position: 'absolute', left: 19, top: 24, width: 6, height: 6, pointerEvents: 'none' },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4, marginTop: 12 },
  legendEntry: { flexDirection: 'row', alignItems: 'center', columnGap: 6 },
  legendColor: { width: 15, height: 15 },
  legendText: { letterSpacing: 0 },
});
