/*
 * Sets up the form's date picker for birth dates from 1900 up to 18 years before today.
 */
import { subYears } from 'date-fns';

import { FormikDatePicker, type FormikDatePickerProps } from './FormikDatePicker';

const EARLIEST = new Date(1900, 0, 1);
const ADULT_AGE = 18;

/** The date of birth of an adult. */
export function BirthDateFormikPicker(props: Partial<FormikDatePickerProps>) {
  // The caller's props come last and can replace each preset.
  return (
    <FormikDatePicker
      formKey="birthDate"
      testID="BirthDatePicker"
      placeHolderText="Date of birth"
      minimumDate={EARLIEST}
      maximumDate={subYears(new Date(), ADULT_AGE)}
      {...props}
    />
  );
}
