import { FormikTextInput, type FormikTextInputProps } from '#/design/forms/FormikTextInput';

interface Props extends Partial<FormikTextInputProps> {
  isCanada?: boolean;
}

export function ZipCodeFormTextInput({ isCanada = false, formKey = 'zip', ...props }: Props) {
  return (
    <FormikTextInput
      formKey={formKey}
      label={isCanada ? 'Postal Code' : 'Zip Code'}
      keyboardType={isCanada ? 'default' : 'number-pad'}
      autoCapitalize={isCanada ? 'characters' : 'none'}
      autoComplete="postal-code"
      textContentType="postalCode"
      testID="AddressZipInput"
      {...props}
    />
  );
}
