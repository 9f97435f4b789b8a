import { screen, waitFor } from '@testing-library/react-native/pure';

import { arriveAt, getRoute, requests } from '#/app/testApp';
import { backend, eventsNamed, openPage, press, pressText, storedCredentials, type } from '#/auth/testing';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

const mailedCode = () => backend.mailbox.mails[0]?.code ?? '';

async function saveNewPassword(code: string, password = 'Changed123') {
  await type('ResetCodeInput', code);
  await type('PasswordInput', password);
  await press('SaveNewPasswordButton');
}

describe('a forgotten password', () => {
  test('is replaced with the mailed code, after a wrong one', async () => {
    await openPage('ForgotPassword', { defaultEmail: 'caregiver@example.com' });
    await press('ResetPasswordButton');
    await screen.findByText('Email sent!');
    await pressText('Continue');
    await arriveAt('ResetPassword');
    await saveNewPassword('000000');
    await screen.findByText('Your reset code is invalid. Please check your email or request another code.');
    expect(eventsNamed('cognito-CodeMismatchException')).toEqual([undefined]);
    await pressText('OK');
    await saveNewPassword(mailedCode());
    await arriveAt('PostRegistrationWelcome');
    expect((await storedCredentials())?.password).toBe('Changed123');
  });

  test('is asked for once more when signing in with the new one fails', async () => {
    await openPage('ForgotPassword', { defaultEmail: 'staff@example.com' });
    await press('ResetPasswordButton');
    await screen.findByText('Email sent!');
    await openPage('ResetPassword', { email: 'staff@example.com', resetCode: mailedCode() });
    const letTheResetPass = { path: '/user-pool', delayMilliseconds: 1 };
    backend.switches.fail(letTheResetPass);
    backend.switches.fail({ path: '/user-pool', status: 500, times: 9 });
    await type('PasswordInput', 'Changed123');
    await press('SaveNewPasswordButton');
    await arriveAt('EmailLogin');
    backend.switches.reset();
    await type('PasswordInput', 'Changed123');
    await press('EmailLoginButton');
    await arriveAt('PostRegistrationWelcome');
  });

  test.each([
    ['nobody@example.com', {}, 'Email sent!'],
    ['google@example.com', {}, 'Log in with Google'],
    ['patient@example.com', { status: 500 }, 'An unknown error occurred.'],
    ['patient@example.com', { status: 500, code: 'any', message: 'No mail' }, 'Could not send reset password email: No mail'],
    ['patient@example.com', { status: 0 }, 'Could not send reset password email: An unknown error occured.'],
  ])('of %s with the answer %j ends in "%s"', async (email, failure, text) => {
    await openPage('ForgotPassword');
    if ('status' in failure) backend.switches.fail({ path: '/users/forgotPassword', ...failure, times: 4 });
    await type('EmailInput', email);
    await press('ResetPasswordButton');
    await screen.findByText(text);
  });

  test('needs an address, and starts over with the code of another link', async () => {
    await openPage('ResetPassword', { resetCode: '111111' });
    await type('PasswordInput', 'Changed123');
    await press('SaveNewPasswordButton');
    await screen.findByText('Could not reset password: "Please enter an email."');
    await pressText('OK');
    await openPage('ResetPassword', { email: 'patient@example.com', resetCode: '222222' });
    await waitFor(() => expect(screen.getByTestId('ResetCodeInput')).toHaveDisplayValue('222222'));
    screen.getByText('Choose a new password for patient@example.com');
    expect(screen.getByTestId('PasswordInput')).toHaveDisplayValue('');
    await press('BackButton');
    await arriveAt('ForgotPassword');
  });
});

test('a signed-in person changes their password', async () => {
  await openPage('EmailLogin');
  await type('EmailInput', 'new@example.com');
  await type('PasswordInput', 'Sample123');
  await press('EmailLoginButton');
  await arriveAt('PostRegistrationWelcome');
  await openPage('ChangePassword');
  await type('NewPasswordInput', 'Changed123');
  await type('ConfirmNewPasswordInput', 'Changed124');
  await press('SubmitButton');
  await screen.findAllByText("Passwords don't match");

  const changes = () => requests.filter((request) => request === 'post /auth/update-password').length;
  backend.switches.fail({ path: '/auth/update-password', status: 400, times: 4 });
  await type('ConfirmNewPasswordInput', 'Changed123');
  await press('SubmitButton');
  await screen.findByText('An unknown error occurred.');
  expect((await storedCredentials())?.password).toBe('Sample123');
  await pressText('OK');

  requests.length = 0;
  await Promise.all([press('SubmitButton'), press('SubmitButton')]);
  await screen.findByText('You have successfully changed your password.');
  expect(changes()).toBe(1);
  expect(await storedCredentials()).toEqual({ username: 'new@example.com', password: 'Changed123' });
  await pressText('OK');
  await waitFor(() => expect(getRoute()).toBe('PostRegistrationWelcome'));
});
