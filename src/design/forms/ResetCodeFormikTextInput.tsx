import { FormikTextInput, type FormikTextInputProps } from './FormikTextInput';

/** The code that the mail for resetting a password carries. */
export function ResetCodeFormikTextInput(props: Partial<FormikTextInputProps>) {
  return (
    <FormikTextInput
      label="Reset Code"
      formKey="resetCode"
      infoHelperText="6-digit number sent to your email"
      rightIconType="clearInput"
      keyboardType="number-pad"
      textContentType="oneTimeCode"
      returnKeyType="next"
      maxLength={6}
      {...props}
    />
  );
}
