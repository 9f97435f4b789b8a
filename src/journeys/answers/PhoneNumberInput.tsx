import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';

import { FONT_MULTIPLIER } from '#/design/fontScale';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { HelperText } from '#/design/kitForms';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';
import { BodyLarge } from '#/design/typography';

import { CountryPicker } from './CountryPicker';
import { isValueEmpty } from './isValueEmpty';
import {
  DEFAULT_COUNTRY,
  describeCountry,
  isValidNumber,
  readNumber,
  toFullNumber,
  type CountryCode,
  type TypedNumber,
} from './phoneNumbers';

/** What the owner of a phone field reads from it. */
export interface PhoneNumberHandle {
  /** The number in groups, without the calling code. */
  value: string;
  /** The calling code, a blank and the number. */
  fullPhoneNumber: string;
  /** Whether the number can exist in the chosen country. */
  isValid: boolean;
  focus(): void;
  clear(): void;
}

interface Props {
  inputRef: Ref<PhoneNumberHandle>;
  /** One that begins with "+" and a calling code chooses that country. */
  defaultValue?: string | null;
  placeholder?: string;
  label?: string | null;
  inputErrorText?: string | null;
  setInputErrorText: (text?: string) => void;
  /** Hears the full number; nothing once the field is empty. */
  onChangeNumber?: (fullPhoneNumber: string | undefined) => void;
  showClearIcon?: boolean;
  autoFocus?: boolean;
  disabled?: boolean;
}

/** A phone number beside its country. */
export function PhoneNumberInput(props: Props) {
  const { inputRef, defaultValue, label, inputErrorText, setInputErrorText, disabled = false } = props;
  const [number, setNumber] = useState<TypedNumber>(() => readNumber(defaultValue ?? '', DEFAULT_COUNTRY));
  const [isFocused, setIsFocused] = useState(false);
  const [isPicking, setIsPicking] = useState(false);
  const input = useRef<TextInput>(null);
  const { colors } = useAppTheme();

  const focus = () => input.current?.focus();

  function change(text: string, country = number.country) {
    const changed = readNumber(text, country);
    setInputErrorText();
    setNumber(changed);
    props.onChangeNumber?.(isValueEmpty(changed.value) ? undefined : toFullNumber(changed));
  }

  useImperativeHandle(inputRef, () => ({
    value: number.value,
    fullPhoneNumber: toFullNumber(number),
    isValid: isValidNumber(number),
    focus,
    clear: () => change(''),
  }));

  const accent = inputErrorText ? colors.error : isFocused ? colors.primary : undefined;
  return (
    <View>
      <View style={[styles.field, { borderColor: accent ?? COLORS.BLACK_60, borderWidth: isFocused ? 2 : 1 }]}>
        <CountryButton country={number.country} disabled={disabled} onPress={() => setIsPicking(true)} />
        <TextInput
          ref={input}
          value={number.value}
          onChangeText={(text) => change(text)}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          editable={!disabled}
          autoFocus={props.autoFocus}
          placeholder={props.placeholder}
          placeholderTextColor={COLORS.BLACK_60}
          accessibilityLabel={label ?? 'Phone number'}
          keyboardType="phone-pad"
          autoComplete="tel"
          maxFontSizeMultiplier={FONT_MULTIPLIER}
          style={[styles.input, scaledTextStyle([TEXT_STYLES.BODY_LARGE, styles.text])]}
          testID="PhoneNumberInput"
        />
        {props.showClearIcon && !isValueEmpty(number.value) ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Clear phone number"
            disabled={disabled}
            hitSlop={12}
            onPress={() => change('')}
            testID="PhoneNumberInputClear"
          >
            <MaterialCommunityIcon name="close-circle-outline" size={24} color={COLORS.BLACK_60} />
          </Pressable>
        ) : null}
      </View>
      {label ? (
        <Text
          maxFontSizeMultiplier={FONT_MULTIPLIER}
          style={scaledTextStyle([styles.label, { color: accent ?? COLORS.DARK_GRAY }])}
        >
          {label}
        </Text>
      ) : null}
      {inputErrorText ? <HelperText type="error">{inputErrorText}</HelperText> : null}
      {isPicking ? (
        <CountryPicker
          onDismiss={() => setIsPicking(false)}
          onChoose={(country) => {
            setIsPicking(false);
            change(number.value, country);
          }}
        />
      ) : null}
    </View>
  );
}

interface CountryButtonProps {
  country: CountryCode;
  disabled: boolean;
  onPress: () => void;
}

function CountryButton({ country, disabled, onPress }: CountryButtonProps) {
  const { name, callingCode } = describeCountry(country);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Country: ${name}, ${callingCode}`}
      disabled={disabled}
      onPress={onPress}
      style={styles.country}
      testID="PhoneNumberInputCountry"
    >
      <BodyLarge>{callingCode}</BodyLarge>
      <MaterialCommunityIcon name="menu-down" size={24} color={COLORS.BLACK_60} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingRight: 12,
    borderRadius: 4,
    backgroundColor: COLORS.WHITE,
  },
  country: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingLeft: 12 },
  // A browser gives inputs a least width and an outline of its own.
  input: { flex: 1, minWidth: 0, alignSelf: 'stretch', paddingHorizontal: 8, outlineStyle: 'solid', outlineWidth: 0 },
  text: { color: COLORS.BLACK_87 },
  label: {
    ...TEXT_STYLES.BODY_SMALL,
    position: 'absolute',
    top: -8,
    left: 8,
    paddingHorizontal: 4,
    backgroundColor: COLORS.WHITE,
  },
});
