/*
 * Feeds single entries to the schemas and compares the messages that a form would show. Each row
 * of the table names a schema, a field, the expected message or undefined for none, the entries to
 * try, and valid values for the other fields. `messages` turns a failed validation into one
 * message per field, and the comparison is exact, so an unexpected error in another field fails
 * the test too.
 */
import { ValidationError, type AnyObject, type ObjectSchema } from 'yup';

import {
  basicInfoSchema,
  canadianAddressSchema,
  changePasswordValidationSchema,
  createAccountSchema,
  emailCodeInputSchema,
  emailCodeSchema,
  emailLoginSchema,
  personalInfoSchema,
  usaAddressSchema,
  zudaravBasicInfoSchema,
  termsOfServiceRequiredMessage,
} from './validationSchemas';

/**
 * Keyed by name, so that a row can name its schema and the test title can print it.
 */
const schemas = {
  basicInfoSchema,
  canadianAddressSchema,
  changePasswordValidationSchema,
  createAccountSchema,
  emailCodeInputSchema,
  emailCodeSchema,
  emailLoginSchema,
  personalInfoSchema,
  usaAddressSchema,
  zudaravBasicInfoSchema,
};

/** The messages that a form shows: the first one of each field. */
async function messages(schema: ObjectSchema<AnyObject>, values: AnyObject): Promise<Record<string, string>> {
  try {
    // Without `abortEarly: false` yup would stop at the first failure, and errors of the other
    // fields would go unseen.
    await schema.validate(values, { abortEarly: false });
    return {};
  } catch (error) {
    // Anything but a failed validation is a real error and must fail the test.
    if (!(error instanceof ValidationError)) throw error;
    // `Object.fromEntries` keeps the last of several entries with the same key. Reversing the
    // errors first makes that the earliest one, so "abcdefg" gives the length message although it
    // lacks a number and an uppercase letter as well.
    return Object.fromEntries([...error.inner].reverse().map(({ path, message }) => [path, message]));
  }
}

/**
 * Valid values: a row replaces just the field that it tests.
 */
const account = {
  name: 'Ada Pine',
  email: 'ada@example.com',
  password: 'Abcdefg1',
  birthDate: '01/02/1970',
  termsOfServiceAgree: true,
  sponsoredContentAgree: true,
};
const usa = { street1: '1 Elm St', city: 'Salem', zip: '97301', state: 'OR' };
const canada = { ...usa, zip: 'B2C 3E4', state: 'NS' };
const person = { firstName: 'Ada', lastName: 'Pine', birthDate: '01/02/1970' };
/**
 * One character above the limit of 30 for streets.
 */
const tooLong = 'x'.repeat(31);

// The blank emails show a difference between the schemas: three spaces are "invalid" to
// `emailLoginSchema` but "required" to `personalInfoSchema`.
test.each<[keyof typeof schemas, string, string | undefined, unknown[], AnyObject]>([
  ['createAccountSchema', 'password', undefined, ['Abcdefg1'], account],
  ['createAccountSchema', 'password', 'Password is required', ['', undefined], account],
  ['createAccountSchema', 'password', 'Password needs at least 8 characters', ['abcdefg'], account],
  ['createAccountSchema', 'password', 'Password needs a number', ['abcdefgh'], account],
  ['createAccountSchema', 'password', 'Password needs a lowercase character', ['ABCDEFG1'], account],
  ['createAccountSchema', 'password', 'Password needs an uppercase character', ['abcdefg1'], account],
  ['createAccountSchema', 'name', 'Name is required', ['', '  '], account],
  ['createAccountSchema', 'termsOfServiceAgree', termsOfServiceRequiredMessage, [false, undefined], account],
  ['emailCodeSchema', 'email', 'Email is required', [''], {}],
  ['emailCodeSchema', 'email', 'Email is invalid', ['ada@example', 'ada pine@example.com', 'a..b@example.com'], {}],
  ['emailCodeSchema', 'email', undefined, [' ada@example.com ', 'ada@[10.0.0.1]', 'a.b+c@mail.example.org'], {}],
  ['emailLoginSchema', 'email', 'Email is invalid', ['   '], account],
  ['personalInfoSchema', 'email', 'Email is required', ['   ', ''], { ...person, email: account.email }],
  ['emailCodeInputSchema', 'emailCode', 'Please enter only numbers', ['12345a', 'abc'], {}],
  ['emailCodeInputSchema', 'emailCode', 'Please enter a 6-digit code', ['12345', '1234567'], {}],
  ['emailCodeInputSchema', 'emailCode', undefined, [' 123456 '], {}],
  ['basicInfoSchema', 'ssn', 'Enter the last 4 digits of your SSN', ['123', '12345', ''], { ...person, ssn: '1234' }],
  ['basicInfoSchema', 'ssn', undefined, [' 1234 '], { ...person, ssn: '1234' }],
  ['usaAddressSchema', 'street1', 'Street name is too long', [tooLong], usa],
  ['usaAddressSchema', 'street2', undefined, ['', null], usa],
  ['usaAddressSchema', 'zip', 'Must be exactly 5 digits', ['1234', '123456'], usa],
  ['canadianAddressSchema', 'zip', undefined, ['B2C 3E4', 'b2c3e4', 'B2C-3E4'], canada],
  ['canadianAddressSchema', 'zip', 'Invalid Canadian postal code', ['D2C 3E4', 'B2C 3E4X'], canada],
  ['zudaravBasicInfoSchema', 'phone', undefined, ['5551234567', '+15551234567', '15551234567'], person],
  ['zudaravBasicInfoSchema', 'phone', 'Phone number must be a 10-digit phone number', ['555-123-4567'], person],
  ['changePasswordValidationSchema', 'confirmNewPassword', "Passwords don't match", ['x'], { newPassword: 'Abcdefg1' }],
  ['changePasswordValidationSchema', 'confirmNewPassword', 'Confirm new password is required', [''], { newPassword: 'Abcdefg1' }],
])('%s, %s: %s', async (name, field, message, entries, others) => {
  // Every entry of a row must give the same result, and the entry is spread last so that it
  // replaces the valid value.
  for (const entry of entries) {
    expect(await messages(schemas[name], { ...others, [field]: entry })).toEqual(message ? { [field]: message } : {});
  }
});
