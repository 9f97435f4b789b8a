import { useRef, type ComponentProps, type RefObject } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  View,
  type StyleProp,
  type TextInput as TextInputHandle,
  type ViewStyle,
} from 'react-native';

import { useAppLoading } from '../feedback/appLoading';
import { TextInput, TextInputIcon } from '../kitForms';
import { useAppTheme } from '../theme';
import { FieldHelperTexts } from './FieldHelperTexts';
import { useSharedDropDownContext } from './sharedDropDown';
import { useFormField } from './useFormField';

export type { TextInputHandle };

export interface FormikTextInputProps extends Omit<
  ComponentProps<typeof TextInput>,
  'error' | 'ref' | 'onSubmitEditing'
> {
  /** Name of the form's field. */
  formKey: string;
  infoHelperText?: string;
  disableErrorHelperText?: boolean;
  errorHelperTextTestID?: string;
  rightIconType?: 'clearInput' | 'spinner';
  rightIconTestID?: string;
  /** Decides alone whether the clear icon shows. */
  rightIconIsVisible?: boolean;
  inputRef?: RefObject<TextInputHandle | null>;
  /** Gets the focus when the return key is pressed. */
  nextInputRef?: RefObject<{ focus: () => void } | null>;
  /** Called after the return key, which then reads "done". */
  onDone?: () => unknown;
  /** Focuses the input when it is first drawn, if the field is empty. */
  autoFocusOnBlank?: boolean;
  viewContainerStyle?: StyleProp<ViewStyle>;
  /** A press anywhere around the input focuses it. */
  focusableAreaEnabled?: boolean;
}

/** The kit finds its icons by their type: no component of our own can stand around them. */
const SPINNER = <TextInputIcon icon={() => <ActivityIndicator size="small" accessibilityLabel="Loading" />} disabled />;

/**
 * A text input bound to a field of the surrounding form; shows the field's error once it was touched. Any property of
 * the kit's input can be given too and wins over the settings here.
 */
export function FormikTextInput({
  formKey,
  infoHelperText,
  disableErrorHelperText = false,
  errorHelperTextTestID,
  rightIconType,
  rightIconTestID,
  rightIconIsVisible,
  right,
  inputRef,
  nextInputRef,
  onDone,
  autoFocus = false,
  autoFocusOnBlank = false,
  onFocus,
  onChangeText,
  viewContainerStyle,
  focusableAreaEnabled = false,
  ...kitProps
}: FormikTextInputProps) {
  const { disabled = false, label, multiline = false, testID } = kitProps;
  const { value = '', isInError, errorText, setValue, setTouched } = useFormField<string | undefined>(formKey);
  const { closeDropdowns } = useSharedDropDownContext();
  const { appLoading } = useAppLoading();
  const { colors } = useAppTheme();
  const ownRef = useRef<TextInputHandle>(null);
  const ref = inputRef ?? ownRef;

  function changeText(text: string) {
    onChangeText?.(text);
    void setValue(text);
  }

  function clear() {
    void setTouched(true);
    changeText('');
  }

  const focusArea = { onStartShouldSetResponder: () => true, onResponderRelease: () => ref.current?.focus() };
  const isClearable = rightIconType === 'clearInput' && (rightIconIsVisible ?? (value !== '' && !disabled));
  const clearIcon = (
    <TextInputIcon
      icon="close-circle-outline"
      color={colors.textOnSurfaceMediumEmphasisBlack}
      accessibilityLabel="Clear text"
      testID={rightIconTestID}
      onPress={clear}
    />
  );

  return (
    <View style={[styles.container, viewContainerStyle]} {...(focusableAreaEnabled && focusArea)}>
      <TextInput
        ref={ref}
        mode="outlined"
        value={value}
        error={isInError}
        accessibilityLabel={typeof label === 'string' ? label : undefined}
        autoCapitalize="none"
        autoCorrect={false}
        autoFocus={autoFocusOnBlank ? value === '' : autoFocus}
        editable={!appLoading}
        returnKeyType={onDone ? 'done' : 'next'}
        returnKeyLabel={onDone && 'done'}
        submitBehavior={nextInputRef && !multiline ? 'submit' : undefined}
        onChangeText={changeText}
        onFocus={(event) => {
          onFocus?.(event);
          closeDropdowns();
        }}
        onBlur={() => void setTouched(true)}
        onSubmitEditing={() => {
          nextInputRef?.current?.focus();
          onDone?.();
        }}
        right={isClearable ? clearIcon : rightIconType === 'spinner' ? SPINNER : right}
        {...kitProps}
      />
      <FieldHelperTexts
        info={infoHelperText}
        error={disabled || disableErrorHelperText ? undefined : errorText}
        errorTestID={errorHelperTextTestID ?? (testID && `${testID}Error`)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ container: { marginVertical: 5 } });
