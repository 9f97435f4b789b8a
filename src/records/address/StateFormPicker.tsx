import { FormikDropDownInput, type FormikDropDownInputProps } from '#/design/forms/FormikDropDownInput';

import { CANADIAN_PROVINCES, US_STATES } from './regions';

interface Props extends Partial<Omit<FormikDropDownInputProps, 'items'>> {
  isCanada?: boolean;
}

/** A state of the US, or a province or territory of Canada. */
export function StateFormPicker({ isCanada = false, formKey = 'state', ...props }: Props) {
  const name = isCanada ? 'Province' : 'State';
  return (
    <FormikDropDownInput
      formKey={formKey}
      label={name}
      placeHolderText={name}
      items={isCanada ? CANADIAN_PROVINCES : US_STATES}
      closeWhenOtherDropdownsOpen
      autoDismissKeyboard
      matchHeightOfTextInput
      testID="StatePicker"
      {...props}
    />
  );
}
