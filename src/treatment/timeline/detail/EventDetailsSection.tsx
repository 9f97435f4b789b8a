import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { EventData } from '#/analytics/events';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import { TextInput } from '#/design/kitForms';
import { COLORS } from '#/design/tokens/colors';

import { InputLabel } from './InputLabel';

interface Props {
  dateLabel: string;
  date?: Date;
  setDate: (date: Date) => void;
  notes?: string;
  setNotes: (notes: string) => void;
  disabled: boolean;
  logClick: (data: EventData) => void;
}

/** When an event was, and what people have to say about it. */
export function EventDetailsSection({ dateLabel, date, setDate, notes = '', setNotes, disabled, logClick }: Props) {
  const [isActive, setIsActive] = useState(false);
  return (
    <View style={styles.fields}>
      <DateTimePicker
        mode="date"
        label={date && <InputLabel text={dateLabel} isActive={false} hasValue />}
        initialDateTime={date}
        initialPlaceholderText={date ? undefined : dateLabel}
        dateTimeSelectedCallback={setDate}
        callbackOnCancel={false}
        disabled={disabled}
        onPress={() => logClick({ field: 'eventDate' })}
        containerStyle={styles.date}
      />
      <TextInput
        mode="outlined"
        label={<InputLabel text="Notes" isActive={isActive} hasValue={notes !== ''} labelStyle={styles.label} />}
        accessibilityLabel="Notes"
        placeholder="Add notes here..."
        value={notes}
        onChangeText={setNotes}
        disabled={disabled}
        onFocus={() => {
          setIsActive(true);
          logClick({ field: 'notes' });
        }}
        onBlur={() => setIsActive(false)}
        multiline
        numberOfLines={4}
        outlineColor={COLORS.BLACK_60}
        activeOutlineColor={COLORS.ZRV_ORANGE}
        style={styles.notes}
        testID="EventNotesInput"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 16 },
  date: { marginVertical: 0 },
  notes: { minHeight: 80 },
  label: { fontSize: 15 },
});
