import { fireEvent, screen, waitFor } from '@testing-library/react-native/pure';

import { arriveAt } from '#/app/testApp';
import {
  answerQuestions,
  backend,
  chooseOnHostedPage,
  eventsNamed,
  openPage,
  press,
  pressText,
  storedCredentials,
  tick,
  type,
} from '#/auth/testing';
import { apiClient } from '#/base/api/apiClient';
import { mmkvService } from '#/base/storage/mmkvService';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

async function pickBirthDate() {
  await press('BirthDatePicker');
  fireEvent(screen.getByLabelText('Date'), 'change', { target: { value: '1970-02-01' } });
  await pressText('Confirm');
}

async function fillIn(email: string) {
  await type('NameInput', 'Robin Lee Hale');
  await type('EmailInput', email);
  await type('PasswordInput', 'Sample123');
  await pickBirthDate();
  await tick('TermsOfServiceCheckbox');
  await tick('SponsoredContentCheckbox');
}

const profile = async () => (await apiClient.get('/users/profile')).data.data;

describe('with e-mail and password', () => {
  beforeEach(async () => {
    answerQuestions();
    await openPage('CreateEmailAccount');
  });

  test('says field by field what is missing', async () => {
    await press('RegisterButton');
    for (const message of ['Name is required', 'Email is required', 'Birth date is required']) await screen.findByText(message);
    await type('NameInput', 'Robin');
    await type('EmailInput', 'robin@example.com');
    await type('PasswordInput', 'Sample123');
    await pickBirthDate();
    await waitFor(() => expect(screen.queryByText('Birth date is required')).toBeNull());
    await press('RegisterButton');
    await screen.findByText('Please accept our terms before continuing');
    await tick('TermsOfServiceCheckbox');
    await press('RegisterButton');
    await screen.findByText('Please agree to see sponsored content before continuing');
  });

  test('makes an account from the form and the answers given before', async () => {
    await fillIn(' Robin@Example.com');
    await press('RegisterButton');
    await arriveAt('PostRegistrationWelcome');
    expect(await profile()).toMatchObject({
      email: 'robin@example.com',
      first_name: 'Robin',
      last_name: 'Lee Hale',
      birth_date: '02/01/1970',
      disease: 'breast_cancer',
    });
    expect(await storedCredentials()).toEqual({ username: 'robin@example.com', password: 'Sample123' });
    expect(mmkvService.getAllKeys('pre-registration')).toEqual([]);
  });

  test('goes on where an attempt broke off after the identity service had taken the person', async () => {
    backend.switches.fail({ path: '/users/register', status: 500 });
    await fillIn('kim@example.com');
    await press('RegisterButton');
    await screen.findByText('Something went wrong, please try again.');
    await press('RegisterButton');
    await arriveAt('PostRegistrationWelcome');
    expect(await profile()).toMatchObject({ first_name: 'Robin', disease: 'breast_cancer' });
  });

  test('goes on when the answer to an attempt got lost', async () => {
    await fillIn('lou@example.com');
    const { fetch } = globalThis;
    globalThis.fetch = async (...request) => {
      globalThis.fetch = fetch;
      await fetch(...request);
      throw new TypeError('Failed to fetch');
    };
    await press('RegisterButton');
    await arriveAt('PostRegistrationWelcome');
  });

  test.each([
    ['patient@example.com', 'Log in with email', 'cognito-UsernameExistsException'],
    ['google@example.com', 'Log in with Google', 'cognito-WrongLoginMethodException'],
  ])('leads %s to the account that is there: %s', async (email, title, event) => {
    await fillIn(email);
    await press('RegisterButton');
    await screen.findByText(title);
    expect(eventsNamed(event)).toHaveLength(1);
    expect(await storedCredentials()).toBe(null);
  });
});

test('asks somebody from another service only for what that service kept to itself', async () => {
  answerQuestions();
  await openPage('AuthenticationRegister');
  chooseOnHostedPage('kit@example.com');
  await press('GoogleRegistrationButton');
  await tick('TermsOfServiceCheckbox');
  await tick('SponsoredContentCheckbox');
  await press('PrivacyModalContinueButton');
  await arriveAt('FinishYourProfile');
  await screen.findByTestId('BirthDatePicker');
  expect(screen.queryByTestId('EmailInput')).toBeNull();
  await pickBirthDate();
  await press('FinishYourProfileButton');
  await arriveAt('PostRegistrationWelcome');
  expect(await profile()).toMatchObject({ email: 'kit@example.com', birth_date: '02/01/1970', has_full_birthday: true });
});
