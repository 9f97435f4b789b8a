import { Formik } from 'formik';
import { useState } from 'react';

import { BirthDateFormikPicker } from '#/design/forms/BirthDateFormikPicker';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import { EmailFormikTextInput } from '#/design/forms/EmailFormikTextInput';
import { FormikDropDownInput } from '#/design/forms/FormikDropDownInput';
import { FormikTextInput } from '#/design/forms/FormikTextInput';
import { NameFormikTextInput } from '#/design/forms/NameFormikTextInput';
import { PasswordFormikTextInput } from '#/design/forms/PasswordFormikTextInput';
import { ResetCodeFormikTextInput } from '#/design/forms/ResetCodeFormikTextInput';
import { SearchForm } from '#/design/forms/SearchForm';

import { Samples } from './Samples';

const COUNTRIES = ['United States', 'Canada', 'Mexico', 'Ireland', 'New Zealand'].map((label) => ({ label, value: label }));

const FILLED_FORM = {
  name: 'Ada Green',
  email: 'ada@example',
  password: 'abc',
  resetCode: '',
  note: '',
  locked: 'Can not be changed',
  birthDate: '',
  country: '',
};

export function FormSamples() {
  const [query, setQuery] = useState('');
  return (
    <Formik
      initialValues={FILLED_FORM}
      initialErrors={{ email: 'Email is invalid', country: 'Country is required' }}
      initialTouched={{ email: true, country: true }}
      validate={({ email }) => (email.includes('.') ? {} : { email: 'Email is invalid' })}
      onSubmit={() => {}}
    >
      <Samples
        title="Forms"
        samples={{
          NameFormikTextInput: <NameFormikTextInput />,
          'EmailFormikTextInput, in error': <EmailFormikTextInput />,
          'PasswordFormikTextInput with its rules': <PasswordFormikTextInput isNewPassword showPasswordRules />,
          ResetCodeFormikTextInput: <ResetCodeFormikTextInput />,
          'FormikTextInput, several lines': (
            <FormikTextInput formKey="note" label="Note" multiline focusableAreaEnabled viewContainerStyle={{ minHeight: 120 }} />
          ),
          'FormikTextInput, disabled': <FormikTextInput formKey="locked" label="Locked" disabled />,
          SearchForm: (
            <SearchForm label="Search medications" debouncableSearchQuery={query} setDebouncableSearchQuery={setQuery} />
          ),
          FormikDropDownInput: (
            <FormikDropDownInput
              formKey="country"
              label="Country"
              placeHolderText="Country"
              items={COUNTRIES}
              matchHeightOfTextInput
              closeWhenOtherDropdownsOpen
              autoDismissKeyboard
            />
          ),
          BirthDateFormikPicker: <BirthDateFormikPicker label="Date of birth" infoHelperText="As your doctor has it" />,
          DateTimePicker: (
            <>
              <DateTimePicker label="Taken" />
              <DateTimePicker label="Day" mode="date" initialPlaceholderText="Pick a day" />
              <DateTimePicker label="In New York" mode="time" timezone="America/New_York" />
              <DateTimePicker label="Read-only" pickerDisabled />
            </>
          ),
        }}
      />
    </Formik>
  );
}
