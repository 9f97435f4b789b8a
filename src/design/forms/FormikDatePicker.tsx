/*
 * Shows a form field's date as a button and opens a date picker on a press. The form holds text,
 * not a Date: a picked date is formatted before it is stored, and the stored text is parsed again
 * to set the picker's start. Confirming writes the value, while cancelling only marks the field as
 * touched, so the previous value stays. The picker is mounted only while open and therefore starts
 * from the current value each time.
 */
import { isValid } from 'date-fns';
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View, type LayoutRectangle, type StyleProp, type ViewStyle } from 'react-native';

import { mmddyyyyStringFromDate, mmddyyyyStringToDate } from '#/base/dates';
import { DatePicker } from '#/platform/datePicker';

import { MaterialCommunityIcon } from '../icons/fonts';
import { Text } from '../kit';
import { COLORS } from '../tokens/colors';
import { useDatePickerButtonTextColor } from './DateTimePicker';
import { FieldHelperTexts } from './FieldHelperTexts';
import { useFormPageStyles } from './formPageStyles';
import { useFormField } from './useFormField';

export interface FormikDatePickerProps {
  formKey: string;
  label?: string;
  placeHolderText?: string;
  infoHelperText?: string;
  minimumDate?: Date;
  /**
   * Also the day the picker starts on while the field holds no valid date; without it the picker
   * starts on today.
   */
  maximumDate?: Date;
  /** Receives the picked date as "MM/DD/YYYY". */
  onConfirm?: (date: string) => unknown;
  /** Receives the field's layout, for `focusErrorOrSubmit`. */
  setFieldCoords?: (layout: LayoutRectangle) => void;
  /**
   * Hides only the text: the error state still goes into the frame's styles.
   */
  disableErrorHelperText?: boolean;
  /**
   * Falls back to the field's own test ID plus "Error", so "birthday" gives "birthdayError".
   */
  errorHelperTextTestID?: string;
  disabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** A date field of the surrounding form, stored as "MM/DD/YYYY". */
export function FormikDatePicker(props: FormikDatePickerProps) {
  const { label, placeHolderText = 'Date', maximumDate, testID, disabled = false } = props;
  const { value, isInError, errorText, setValue, setTouched } = useFormField<string | undefined>(props.formKey);
  const [isOpen, setIsOpen] = useState(false);
  // The drop-down passes its open state as the first argument; here it stays false, so opening the
  // picker does not restyle the field.
  const formStyles = useFormPageStyles(false, isInError);
  const buttonColor = useDatePickerButtonTextColor();

  function open() {
    Keyboard.dismiss();
    setIsOpen(true);
  }

  async function confirm(picked: Date) {
    const date = mmddyyyyStringFromDate(picked);
    // Closing comes before the awaits, so the picker does not stay on screen while the form takes
    // in the value.
    setIsOpen(false);
    await setValue(date);
    // Runs only after setting the value has settled, with the same text that the form received.
    await props.onConfirm?.(date);
  }

  function cancel() {
    setIsOpen(false);
    // Leaving without a choice counts as a visit, so a field that was left empty can now show its
    // error.
    void setTouched(true);
  }

  return (
    <View style={[styles.container, props.style]} onLayout={({ nativeEvent }) => props.setFieldCoords?.(nativeEvent.layout)}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={`${label ?? placeHolderText}${value ? `, ${value}` : ''}`}
        disabled={disabled}
        onPress={open}
        style={({ pressed }) => [formStyles.pickerOrDropDownDefaultStyle, styles.frame, pressed && styles.pressed]}
      >
        <Text style={[styles.text, !value && styles.placeholder]}>{value || placeHolderText}</Text>
        <MaterialCommunityIcon name="calendar-blank-outline" size={24} color={COLORS.DARK_GRAY} />
      </Pressable>
      {label ? <Text style={formStyles.pickerOrDropDownLabelStyle}>{label}</Text> : null}
      <FieldHelperTexts
        info={props.infoHelperText}
        error={disabled || props.disableErrorHelperText ? undefined : errorText}
        errorTestID={props.errorHelperTextTestID ?? (testID && `${testID}Error`)}
      />
      {isOpen ? (
        <DatePicker
          mode="date"
          display="spinner"
          date={storedDate(value) ?? maximumDate ?? new Date()}
          minimumDate={props.minimumDate}
          maximumDate={maximumDate}
          confirmButtonColor={buttonColor}
          cancelButtonColor={buttonColor}
          onConfirm={confirm}
          onCancel={cancel}
        />
      ) : null}
    </View>
  );
}

/** A text from elsewhere may hold no date. */
function storedDate(text = ''): Date | undefined {
  const date = mmddyyyyStringToDate(text);
  // An invalid Date is still an object, so without this check it would get past the `??` fallbacks
  // and reach the picker.
  return isValid(date) ? date : undefined;
}

const styles = StyleSheet.create({
  container: { marginVertical: 5 },
  frame: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 14 },
  pressed: { opacity: 0.6 },
  text: { flexShrink: 1, fontWeight: '400', fontSize: 16, lineHeight: 24, letterSpacing: 0.5 },
  placeholder: { color: COLORS.LIGHT_GRAY },
});
