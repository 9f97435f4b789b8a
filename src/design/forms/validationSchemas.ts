/*
 * Holds the yup schemas that the forms validate against, built from a few small makers such as
 * `text`, `trimmed`, `email` and `password`. The makers first clean the entry and then add checks,
 * and the object schemas add the required message. Field groups like `person` and `address` are
 * spread into several schemas, so a change to one reaches all of them.
 */
import { boolean, date, object, ref, string, type StringSchema } from 'yup';

/*
 * The rules of every form. An empty field counts as missing and fails only its required check. Of several failed checks
 * the first in the order written here gives the message.
 */

export const termsOfServiceRequiredMessage = 'Please accept our terms before continuing';
export const sponsoredContentAgreeRequiredMessage = 'Please agree to see sponsored content before continuing';

const EMAIL =
  /^([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*|.".+")@(\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/;
/**
 * Takes upper and lower case, with one space, one hyphen or nothing in the middle. W and Z are
 * refused as the first letter but allowed as the later ones.
 */
const CANADIAN_POSTAL_CODE = /^[ABCEGHJ-NPRSTVXY]\d[ABCEGHJ-NPRSTV-Z][ -]?\d[ABCEGHJ-NPRSTV-Z]\d$/i;

/**
 * Turns '' and null into undefined, which yup's other checks skip, so only `required` can fail. It
 * looks at the raw entry, so a text of spaces is left as it is.
 */
const text = () => string().transform((value, entered) => (entered === '' || entered === null ? undefined : value));
/**
 * Trims after the step above, so "   " ends as '' and not as undefined: `required` still fails,
 * but pattern checks run on it too.
 */
const trimmed = () => text().trim();
const email = () => trimmed().matches(EMAIL, 'Email is invalid');
/**
 * False fails `oneOf` and undefined fails `required`, hence the same message for both.
 */
const agreement = (message: string) => boolean().oneOf([true], message).required(message);

/**
 * These four take the schema to extend, so that the whole password and the single rules below
 * share their limits and messages.
 */
const needsMinLength = (schema: StringSchema) => schema.min(8, 'Password needs at least 8 characters');
const needsNumber = (schema: StringSchema) => schema.matches(/\d/, 'Password needs a number');
const needsLowercase = (schema: StringSchema) => schema.matches(/[a-z]/, 'Password needs a lowercase character');
const needsUppercase = (schema: StringSchema) => schema.matches(/[A-Z]/, 'Password needs an uppercase character');
/**
 * Reads from the inside out: length, number, lowercase, uppercase. That is the order in which
 * messages win, so "abcdefgh" asks for a number before an uppercase letter.
 */
const password = () => needsUppercase(needsLowercase(needsNumber(needsMinLength(text()))));

/** The rules of a password one by one, for the list that ticks them off. */
export const passwordMinLengthSchema = needsMinLength(string());
/**
 * Starts from a plain `string()` on purpose: `text()` would turn '' into undefined, the check
 * would be skipped, and an empty password would have its rules ticked.
 */
export const atLeastOneNumberSchema = needsNumber(string());
export const atLeastOneLowercaseSchema = needsLowercase(string());
export const atLeastOneUppercaseSchema = needsUppercase(string());

export const emailCodeSchema = object({ email: email().required('Email is required') });

/**
 * `shape` returns a new schema, so `emailCodeSchema` itself stays without the terms.
 */
export const emailCodeRegistrationSchema = emailCodeSchema.shape({
  termsOfService: agreement(termsOfServiceRequiredMessage),
});

/**
 * The pattern accepts digits of any number, which leaves the count to `length`: "12345" gets the
 * 6-digit message, while "abc" fails both and gets the one about numbers.
 */
export const emailCodeInputSchema = object({
  emailCode: trimmed()
    .required('Email code is required')
    .matches(/^\d*$/, 'Please enter only numbers')
    .length(6, 'Please enter a 6-digit code'),
});

export const createAccountSchema = object({
  name: trimmed().required('Name is required'),
  email: email().required('Email is required'),
  password: password().required('Password is required'),
  birthDate: text().required('Birth date is required'),
  termsOfServiceAgree: agreement(termsOfServiceRequiredMessage),
  sponsoredContentAgree: agreement(sponsoredContentAgreeRequiredMessage),
});

/**
 * Asks only that a password is there; the rules for new passwords don't apply when signing in.
 */
export const emailLoginSchema = object({
  email: email().required('Required'),
  password: text().required('Required'),
});

export const forgotPasswordSchema = object({ email: email().required('Required') });

export const resetPasswordSchema = object({ newPassword: password().required('Required') });

/**
 * `ref` reads the sibling field at validation time. An empty confirmation is undefined by then,
 * skips `oneOf` and gets the required message instead of the one about a mismatch.
 */
export const changePasswordValidationSchema = object({
  newPassword: password().required('New password is required'),
  confirmNewPassword: text()
    .oneOf([ref('newPassword')], "Passwords don't match")
    .required('Confirm new password is required'),
});

export const finalizeProfileSchema = object({
  email: email().required('Required'),
  name: trimmed().required('Required'),
  birthDate: text().required('Required'),
});

/**
 * `excludeEmptyString` lets an email of mere spaces, trimmed to '', pass the pattern, so that it
 * is reported as missing and not as invalid.
 */
export const personalInfoSchema = object({
  firstName: trimmed().required('First name is required'),
  lastName: trimmed(),
  email: trimmed()
    .matches(EMAIL, { message: 'Email is invalid', excludeEmptyString: true })
    .required('Email is required'),
  birthDate: trimmed().required('Birth date is required'),
});

/**
 * Shared by the pattern and the required check, so an empty entry and a wrong one read the same.
 */
const ssnMessage = 'Enter the last 4 digits of your SSN';

const person = {
  firstName: trimmed().required('First name is required'),
  lastName: trimmed().required('Last name is required'),
  birthDate: text().required('Birth date is required'),
};

export const basicInfoSchema = object({
  ...person,
  maidenOrOtherName: trimmed(),
  ssn: trimmed().matches(/^\d{4}$/, ssnMessage).required(ssnMessage),
});

/**
 * `street2` is optional: '' and null become undefined and skip the length check. A text of exactly
 * 30 characters still passes.
 */
const address = {
  street1: text().required('Street is required').max(30, 'Street name is too long'),
  street2: text().max(30, 'Street name is too long'),
  city: text().required('City is required').max(30, 'City name is too long'),
};

export const usaAddressSchema = object({
  ...address,
  zip: text().required('Zip code required').matches(/^\d{5}$/, 'Must be exactly 5 digits'),
  state: text().required('State is required'),
});

/**
 * Keeps the keys `zip` and `state` of the American schema; only the rules and the messages differ.
 */
export const canadianAddressSchema = object({
  ...address,
  zip: text().required('Postal code required').matches(CANADIAN_POSTAL_CODE, 'Invalid Canadian postal code'),
  state: text().required('Province is required'),
});

/**
 * Added to both address schemas below, so an institution is an address with a name.
 */
const institution = { name: text().required('Name required').max(100, 'Name is too long') };

export const usaMedicalInstitutionSchema = usaAddressSchema.shape(institution);
export const canadianMedicalInstitutionSchema = canadianAddressSchema.shape(institution);

export const foundationBasicInfoSchema = object(person);

export const foundationCaseInfoSchema = object({ caseNumber: text(), orderingPhysician: text() });

export const invitaeBasicInfoSchema = object({ ...person, phone: text() });

/**
 * Looks for ten digits in a row anywhere in the text: "+15551234567" passes, "555-123-4567"
 * doesn't.
 */
export const zudaravBasicInfoSchema = object({
  ...person,
  phone: text().required('Phone number is required').matches(/\d{10}/, 'Phone number must be a 10-digit phone number'),
});

export const otherGenomicLabSchema = object({ labName: trimmed().required('Please enter a lab name') });

/**
 * The date may be undefined; the message is for a value that can't be read as a date.
 */
export const noteSchema = object({
  noteDate: date().typeError('Please choose a date'),
  noteTitle: trimmed().required('Required'),
  noteContent: trimmed().required('Required'),
});

export const dynamicContentInternalToolsSchema = object({
  contentGroupName: text().required('Content group name is required'),
  versionName: text().required('Version name is required'),
});
