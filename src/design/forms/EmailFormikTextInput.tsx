/*
 * Presets the shared text input for an email address. The caller's props are spread last, so each
 * one given replaces its preset here.
 */
import { FormikTextInput, type FormikTextInputProps } from './FormikTextInput';

export function EmailFormikTextInput(props: Partial<FormikTextInputProps>) {
  return (
    <FormikTextInput
      label="Email"
      formKey="email"
      testID="EmailInput"
      rightIconType="clearInput"
      rightIconTestID="EmailClearButton"
      keyboardType="email-address"
      autoComplete="email"
      textContentType="emailAddress"
      disabled={false}
      {...props}
    />
  );
}
