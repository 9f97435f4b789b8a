/*
 * Drives the entry screens through the running app and checks which buttons the flags offer, where
 * each path leads, and what is stored and logged on the way. The helpers open a page, press by
 * test id and set what the hosted page answers. That answer has to be arranged before the press
 * that opens the page. Outcomes are read from the route, the pending methods, the pre-registration
 * store and the recorded events.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native/pure';

import { arriveAt, getRoute } from '#/app/testApp';
import { answerQuestions, chooseOnHostedPage, eventsNamed, openPage, press, pressText } from '#/auth/testing';
import { getPendingAuthMethod, getPendingRegistrationMethod } from '#/base/session/pendingMethods';
import { mmkvService } from '#/base/storage/mmkvService';
import { userConsentService } from '#/marketing/userConsentService';
import { navigationService } from '#/navigation/navigationService';
import { setLocalFlags } from '#/platform/flags/local';

// Jest hoists this call above the imports, so the app already loads with the mocked insets. The
// library's own mock is fetched inside the factory because a factory cannot rely on the imports of
// this module.
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

// Each row gives a route, the flags that are set and the expected buttons in screen order. With no
// flags, registration offers email and Google; Facebook and Apple appear there once their hiding
// flags are set to false.
test.each([
  ['AuthenticationLogin', {}, ['EmailLogin', 'GoogleLogin', 'FacebookLogin', 'AppleLogin']],
  ['AuthenticationLogin', { 'hide-email-login': true, 'hide-apple-login': true }, ['GoogleLogin', 'FacebookLogin']],
  ['AuthenticationLogin', { 'email-code-login-enabled': true, 'hide-google-login': true, 'hide-facebook-login': true }, ['EmailCodeLogin', 'AppleLogin']],
  ['AuthenticationRegister', {}, ['EmailRegistration', 'GoogleRegistration']],
  ['AuthenticationRegister', { 'email-code-login-enabled': true, 'social-registration-enabled': false }, ['EmailCodeRegistration']],
  [
    'AuthenticationRegister',
    { 'hide-apple-registration': false, 'hide-facebook-registration': false, 'hide-email-registration': true },
    ['GoogleRegistration', 'FacebookRegistration', 'AppleRegistration'],
  ],
] as const)('%s with the flags %j offers %j', async (route, flags, ways) => {
  setLocalFlags(flags);
  await openPage(route);
  // The pattern picks out the buttons of AuthenticationButton by the end of their ids and passes
  // over others such as "ToggleAuthStateButton". For the way "EmailCodeLogin" it finds
  // "EmailCodeLoginButton".
  const offered = () => screen.queryAllByTestId(/^\w+(Login|Registration)Button$/).map(({ props }) => props.testID);
  // Waits because the screen shows a loading state until its flags have arrived.
  await waitFor(() => expect(offered()).toEqual(ways.map((way) => `${way}Button`)));
});

test('leads from the welcome to the sign-in and back, and to the questions', async () => {
  answerQuestions();
  await press('AuthenticationSignInButton');
  await screen.findByText('Oncologist-approved.');
  // The sign-in is a state of the same screen, so the route is still the welcome's.
  expect(getRoute()).toBe('AuthenticationPolicy');
  // Whoever signs in has answered none of them.
  expect(mmkvService.getAllKeys('pre-registration')).toEqual([]);
  await press('ToggleAuthStateButton');
  await press('AuthenticationPolicyGetStartedButton');
  await arriveAt('UserRoleInfo');
  // The welcome has to remain beneath the questions so that there is a way back to it.
  expect(navigationService.navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual([
    'AuthenticationPolicy',
    'UserRoleInfo',
  ]);
  expect(mmkvService.getAllKeys('pre-registration')).toEqual([]);
  expect(userConsentService.getUserConsent()).toBe(true);
  // The sign-in press is logged by the parent while it still shows the policy state, which is why
  // it shares an event name with the start button.
  expect(eventsNamed('Authentication-Policy-Click')).toEqual([{ button_name: 'Sign In', onboarding: true }, { button_name: 'Next' }]);
  expect(eventsNamed('Authentication-Login-Click')).toEqual([{ button_name: 'get started' }]);
});

// The last row switches the registration screen to sign-in before pressing a button. The route
// remains "AuthenticationRegister", so the three answers stay, whereas the two sign-in routes
// clear them.
test.each([
  ['forgets', 'AuthenticationLogin', ['GoogleLoginButton'], []],
  ['forgets', 'AuthenticationSignout', ['EmailCodeLoginButton'], []],
  ['keeps', 'AuthenticationRegister', ['ToggleAuthStateButton', 'EmailLoginButton'], ['userRole', 'patientStatus', 'diseaseSlug']],
] as const)('%s what somebody has answered when the next one signs in on "%s"', async (_does, route, buttons, answers) => {
  answerQuestions();
  // A cancelled page ends the Google row without an account, so what remains in the store is the
  // work of the press alone.
  chooseOnHostedPage('').mockResolvedValue({ type: 'cancel' });
  await openPage(route);
  for (const button of buttons) await press(button);
  expect(mmkvService.getAllKeys('pre-registration')).toEqual(answers);
});

describe('an account through another service', () => {
  test('needs consent when it is new', async () => {
    answerQuestions();
    await openPage('AuthenticationRegister');
    await press('GoogleRegistrationButton');
    // Pressed with both boxes empty, this brings up the terms message; the sponsored content is
    // asked for only once the terms are ticked.
    await press('PrivacyModalContinueButton');
    await screen.findByText('Please accept our terms before continuing');
    await press('TermsOfServiceCheckbox');
    await press('PrivacyModalContinueButton');
    await screen.findByText('Please agree to see sponsored content before continuing');
    await press('SponsoredContentCheckbox');
    expect(screen.queryByText(/before continuing/)).toBeNull();

    // Cancelling stands for a person who agrees and then leaves the hosted page. The pending
    // method is cleared, and that takes the question off the screen.
    chooseOnHostedPage('').mockResolvedValue({ type: 'cancel' });
    await press('PrivacyModalContinueButton');
    await waitFor(() => expect(screen.queryByTestId('PrivacyModalContinueButton')).toBeNull());
    expect(getPendingAuthMethod()).toBe(null);
    expect(eventsNamed('cognito-InitiateSocialRegister')).toEqual([{ provider: 'Google' }]);
  });

  test('is not begun without consent', async () => {
    await openPage('AuthenticationRegister');
    await press('GoogleRegistrationButton');
    // The provider is stored as soon as the button is pressed, before any consent, so dismissing
    // has to remove it again.
    expect(getPendingAuthMethod()).toBe('Google');
    // Sends the close request that Android's back button would, which takes the same path as a
    // touch on the backdrop.
    fireEvent(await screen.findByTestId('PrivacyModal'), 'requestClose');
    await waitFor(() => expect(getPendingAuthMethod()).toBe(null));
    // The registration method is recorded on agreement, so after a refusal there must be none.
    expect(getPendingRegistrationMethod()).toBe(null);
  });

  // No questions are answered here, so the press skips the consent modal and logs a login, not a
  // registration.
  test('that is there is signed in to at once', async () => {
    await openPage('AuthenticationLogin');
    chooseOnHostedPage('google@example.com');
    await press('GoogleLoginButton');
    await arriveAt('Home');
    expect(eventsNamed('user-InitiateSocialLogin')).toEqual([{ provider: 'Google' }]);
  });

  test('leads to the sign-in by e-mail when the address has a password', async () => {
    // With the code way on, the email path would lead to another screen, so this test fixes the
    // flag that it depends on.
    setLocalFlags({ 'email-code-login-enabled': false });
    await openPage('AuthenticationLogin');
    chooseOnHostedPage('patient@example.com');
    await press('AppleLoginButton');
    await screen.findByText('Log in with email');
    await pressText('Continue');
    await arriveAt('EmailLogin');
  });
});
