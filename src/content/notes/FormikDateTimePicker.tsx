import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { convertDateToMonthDateYearTimeFormat } from '#/base/dates';
import { useDatePickerButtonTextColor } from '#/design/forms/DateTimePicker';
import { FieldHelperTexts } from '#/design/forms/FieldHelperTexts';
import { useFormPageStyles } from '#/design/forms/formPageStyles';
import { useFormField } from '#/design/forms/useFormField';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { HelperText } from '#/design/kitForms';
import { COLORS } from '#/design/tokens/colors';
import { DatePicker } from '#/platform/datePicker';

interface Props {
  formKey: string;
  label?: string;
  placeHolderText?: string;
  infoHelperText?: string;
  /** "noteDate" is one compact line without a frame. */
  styleType?: 'default' | 'noteDate';
  minimumDate?: Date;
  maximumDate?: Date;
  /** Either one hides the error text; the picker opens all the same. */
  disabled?: boolean;
  disableErrorHelperText?: boolean;
  errorHelperTextTestID?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** A moment, as a field of the surrounding form. */
export function FormikDateTimePicker({ styleType = 'default', placeHolderText = 'Date', label, ...props }: Props) {
  const { disabled = false, disableErrorHelperText = false } = props;
  const { value, isInError, errorText, setValue } = useFormField<Date | string | undefined>(props.formKey);
  const [isOpen, setIsOpen] = useState(false);
  const { pickerOrDropDownDefaultStyle } = useFormPageStyles(false, isInError);
  const buttonColor = useDatePickerButtonTextColor();
  const shownText = value ? convertDateToMonthDateYearTimeFormat(value) : placeHolderText;
  const isCompact = styleType === 'noteDate';

  function open() {
    Keyboard.dismiss();
    setIsOpen(true);
  }

  function confirm(picked: Date) {
    setIsOpen(false);
    void setValue(picked);
  }

  return (
    <View style={props.style}>
      {label ? <HelperText type={isInError ? 'error' : 'info'}>{label}</HelperText> : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={[label ?? placeHolderText, value && shownText].filter(Boolean).join(', ')}
        testID={props.testID}
        onPress={open}
        style={({ pressed }) => [
          styles.row,
          isCompact ? styles.compactRow : [pickerOrDropDownDefaultStyle, styles.frame],
          pressed && styles.pressed,
        ]}
      >
        {isCompact ? <MaterialCommunityIcon name="calendar-blank-outline" size={15} color={COLORS.BLACK_60} /> : null}
        <Text style={[isCompact ? styles.compactText : styles.text, !value && styles.placeholder]}>{shownText}</Text>
        {isCompact ? null : (
          <MaterialCommunityIcon name="triangle" size={10} color={COLORS.DARK_GRAY} style={styles.downward} />
        )}
      </Pressable>
      <FieldHelperTexts
        info={props.infoHelperText}
        error={disabled || disableErrorHelperText ? undefined : errorText}
        errorTestID={props.errorHelperTextTestID}
      />
      {isOpen ? (
        <DatePicker
          mode="datetime"
          display="spinner"
          date={value ? new Date(value) : new Date()}
          minimumDate={props.minimumDate}
          maximumDate={props.maximumDate}
          confirmButtonColor={buttonColor}
          cancelButtonColor={buttonColor}
          onConfirm={confirm}
          onCancel={() => setIsOpen(false)}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  frame: { justifyContent: 'space-between', padding: 14 },
  compactRow: { gap: 8, paddingVertical: 8 },
  pressed: { opacity: 0.6 },
  text: { flexShrink: 1, fontSize: 16 },
  compactText: { flexShrink: 1, fontSize: 14, color: COLORS.BLACK_60 },
  placeholder: { color: COLORS.LIGHT_GRAY },
  downward: { transform: [{ rotate: '180deg' }] },
});
