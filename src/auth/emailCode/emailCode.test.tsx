import { screen, waitFor } from '@testing-library/react-native/pure';

import { arriveAt, requests, startApp } from '#/app/testApp';
import { logoutAndCleanUp } from '#/auth/logout';
import { answerQuestions, backend, chooseOnHostedPage, eventsNamed, openPage, press, pressText, tick, type } from '#/auth/testing';
import { apiClient } from '#/base/api/apiClient';
import { getPendingRegistrationMethod } from '#/base/session/pendingMethods';
import { hasSession } from '#/base/session/session';
import { mmkvService } from '#/base/storage/mmkvService';
import { userDataService } from '#/user/userDataService';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

const mailedCode = () => backend.mailbox.mails[0]?.code ?? '';

async function requestCode(email: string) {
  await type('EmailInput', email);
  await press('EmailCodeAuthenticationButton');
}

test('signs in with the mailed code, after a refused one and a new one', async () => {
  await openPage('AuthenticationSignout');
  await press('EmailCodeLoginButton');
  await screen.findByText('Sign in with code');
  await requestCode(' patient@example.com ');
  await arriveAt('EmailCodeInputPage');
  const checks = () => requests.filter((request) => request === 'post /magic-auth/auth').length;

  for (const [entered, message] of [['12345a', 'Please enter only numbers'], ['12345', 'Please enter a 6-digit code']] as const) {
    await type('EmailCodeInput', entered);
    await press('EmailCodeInputButton');
    await screen.findByText(message);
  }
  expect(checks()).toBe(0);
  await type('EmailCodeInput', '000000');
  await press('EmailCodeInputButton');
  await screen.findByText('Your code is incorrect. Please try again.');
  await pressText('OK');
  expect(await hasSession()).toBe(false);

  const firstCode = mailedCode();
  await Promise.all([press('EmailCodeResendButton'), press('EmailCodeResendButton')]);
  await waitFor(() => expect(mailedCode()).not.toBe(firstCode));
  expect(backend.mailbox.mails).toHaveLength(2);
  await type('EmailCodeInput', ` ${mailedCode()} `);
  await press('EmailCodeInputButton');
  await arriveAt('Home');
  expect(checks()).toBe(2);
});

test('makes an account that knows what was answered before', async () => {
  answerQuestions();
  await openPage('EmailCodeAuthentication', { interfaceType: 'registration' });
  await requestCode('ash@example.com');
  await screen.findByText('Please accept our terms before continuing');
  await tick('TermsOfServiceCheckbox');
  await press('EmailCodeAuthenticationButton');
  await arriveAt('EmailCodeInputPage');
  await type('EmailCodeInput', mailedCode());
  await press('EmailCodeInputButton');
  await arriveAt('FinishYourProfile');
  const { data } = await apiClient.get('/users/profile');
  expect(data.data).toMatchObject({ patient_status: 'in-treatment', disease: 'breast_cancer' });
  expect(mmkvService.getAllKeys('pre-registration')).toEqual([]);
});

describe('answers that the new account could not be told', () => {
  const saved = async () => (await apiClient.get('/users/profile')).data.data;

  async function registerWhileSavingFails(email: string) {
    answerQuestions();
    for (const path of ['/users/set-patient-disease', '/users/1*']) backend.switches.fail({ path, method: 'PUT', status: 500, times: 99 });
    await openPage('EmailCodeAuthentication', { interfaceType: 'registration' });
    await tick('TermsOfServiceCheckbox');
    await requestCode(email);
    await arriveAt('EmailCodeInputPage');
    await type('EmailCodeInput', mailedCode());
    await press('EmailCodeInputButton');
    await arriveAt('FinishYourProfile');
    expect((await saved()).disease).toBeUndefined();
  }

  test('reach it at its next load, except what it has by then', async () => {
    await registerWhileSavingFails('elm@example.com');
    backend.switches.reset();
    await userDataService.userEdit({ patient_status: 'in-remission' }, (await saved()).id);
    await startApp();
    await waitFor(async () => expect(await saved()).toMatchObject({ disease: 'breast_cancer' }));
    expect(await saved()).toMatchObject({ patient_status: 'in-remission' });
    await waitFor(() => expect(mmkvService.getAllKeys('unsent-answers')).toEqual(['account']));
  });

  test('go when somebody else signs in', async () => {
    await registerWhileSavingFails('fir@example.com');
    backend.switches.reset();
    await logoutAndCleanUp();
    await openPage('AuthenticationLogin');
    chooseOnHostedPage('google@example.com');
    await press('GoogleLoginButton');
    await arriveAt('Home');
    await waitFor(() => expect(mmkvService.getAllKeys('unsent-answers')).toEqual([]));
  });
});

test.each([
  ['sign-in', 'Something went wrong while logging in. Please try again.'],
  ['registration', 'Something went wrong while creating your account. Please try again.'],
])('says in the words of a %s that no code could be sent, and tries again', async (interfaceType, message) => {
  await openPage('EmailCodeAuthentication', { interfaceType });
  backend.switches.fail({ path: '/magic-auth/request-email', status: 400, code: 'any', message: 'No mail today' });
  if (interfaceType === 'registration') await tick('TermsOfServiceCheckbox');
  await requestCode('patient@example.com');
  await screen.findByText(message);
  expect(getPendingRegistrationMethod()).toBe(null);
  expect(eventsNamed('Authentication-EmailCodeAuth-Error')).toEqual([
    { exception: 'No mail today', internal_error: 'any', interface_type: interfaceType },
  ]);
  await pressText('OK');
  await press('EmailCodeAuthenticationButton');
  await arriveAt('EmailCodeInputPage');
});

test('says when a request for a code, or its check, gets no answer', async () => {
  await openPage('EmailCodeAuthentication', { interfaceType: 'sign-in' });
  backend.switches.fail({ path: '/magic-auth/request-email', status: 0, times: 1 });
  await requestCode('patient@example.com');
  await screen.findByText('Something went wrong while logging in. Please try again.');
  await pressText('OK');
  await press('EmailCodeAuthenticationButton');
  await arriveAt('EmailCodeInputPage');
  backend.switches.fail({ path: '/magic-auth/auth', status: 0, times: 1 });
  await type('EmailCodeInput', mailedCode());
  await press('EmailCodeInputButton');
  await screen.findByText('A network error occurred. Please check your internet connection.');
});

test('leads an address of another service there', async () => {
  await openPage('EmailCodeAuthentication');
  await requestCode('google@example.com');
  await screen.findByText('Log in with Google');
});
