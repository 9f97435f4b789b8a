import { FormikDropDownInput, type FormikDropDownInputProps } from '#/design/forms/FormikDropDownInput';

import { COUNTRIES } from './regions';

type Props = Partial<Omit<FormikDropDownInputProps, 'items'>>;

export function CountryFormPicker({ formKey = 'country', label = 'Country', ...props }: Props) {
  return (
    <FormikDropDownInput
      formKey={formKey}
      label={label}
      items={COUNTRIES}
      closeWhenOtherDropdownsOpen
      autoDismissKeyboard
      matchHeightOfTextInput
      testID="CountryPicker"
      {...props}
    />
  );
}
