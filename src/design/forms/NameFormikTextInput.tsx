/*
 * Presets the shared text input for a name, with each word capitalized; props from the caller
 * replace the presets.
 */
import { FormikTextInput, type FormikTextInputProps } from './FormikTextInput';

export function NameFormikTextInput(props: Partial<FormikTextInputProps>) {
  return (
    <FormikTextInput
      label="Name"
      formKey="name"
      testID="NameInput"
      rightIconType="clearInput"
      autoCapitalize="words"
      autoComplete="name"
      textContentType="name"
      {...props}
    />
  );
}
