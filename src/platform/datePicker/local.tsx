import { clamp, format, parse } from 'date-fns';
import { useEffect, useEffectEvent, useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';

import { onLocalBackKey } from '../backKey/local';
import type { DatePickerProps } from './types';

const fields = {
  date: { type: 'date', pattern: 'yyyy-MM-dd' },
  time: { type: 'time', pattern: 'HH:mm' },
  datetime: { type: 'datetime-local', pattern: "yyyy-MM-dd'T'HH:mm" },
} as const;

const EARLIEST = new Date(0, 0);
const LATEST = new Date(9999, 0);

/** The browser's own date field in a dialog. */
export function LocalDatePicker({
  mode,
  date,
  minimumDate,
  maximumDate,
  minuteInterval = 1,
  ...props
}: DatePickerProps) {
  const { type, pattern } = fields[mode];
  const [text, setText] = useState(format(date, pattern));
  const picked = parse(text, pattern, date);
  const asText = (limit: Date | undefined) => (limit && mode !== 'time' ? format(limit, pattern) : undefined);

  const cancelOnBackKey = useEffectEvent(() => {
    props.onCancel();
    return true;
  });
  useEffect(() => onLocalBackKey(() => cancelOnBackKey()), []);

  const confirm = () => props.onConfirm(clamp(picked, { start: minimumDate ?? EARLIEST, end: maximumDate ?? LATEST }));

  return (
    <Modal transparent animationType="fade" onRequestClose={props.onCancel} aria-label={`Choose a ${mode === 'time' ? 'time' : 'date'}`}>
      <View style={styles.backdrop}>
        <View style={styles.dialog} testID={props.testID}>
          <input
            type={type}
            aria-label={mode === 'time' ? 'Time' : 'Date'}
            value={text}
            min={asText(minimumDate)}
            max={asText(maximumDate)}
            step={mode === 'date' ? undefined : minuteInterval * 60}
            onChange={(event) => setText(event.target.value)}
            style={{ font: 'inherit', fontSize: 18, padding: 12 }}
          />
          <View style={styles.buttons}>
            <DialogButton
              text="Cancel"
              color={props.cancelButtonColor}
              testID={props.cancelButtonTestID}
              onPress={props.onCancel}
            />
            <DialogButton
              text="Confirm"
              color={props.confirmButtonColor}
              testID={props.confirmButtonTestID}
              disabled={Number.isNaN(picked.getTime())}
              onPress={confirm}
            />
          </View>
        </View>
      </View>
    </Modal>
  );
}

interface DialogButtonProps {
  text: string;
  color?: string;
  testID?: string;
  disabled?: boolean;
  onPress(): void;
}

function DialogButton({ text, color, ...props }: DialogButtonProps) {
  return (
    <Pressable role="button" style={styles.button} {...props}>
      <Text style={[styles.buttonText, { color, opacity: props.disabled ? 0.4 : 1 }]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  dialog: { padding: 24, paddingBottom: 12, borderRadius: 12, backgroundColor: 'white' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: 16 },
  button: { minWidth: 48, minHeight: 48, paddingHorizontal: 8, justifyContent: 'center' },
  buttonText: { fontFamily: 'Inter', fontSize: 16, fontWeight: '600' },
});
