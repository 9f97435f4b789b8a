/*
 * Exercises both full-page layouts through the rendered screen: the generic one by way of the page
 * that reads its route parameters, the confirmation directly. Permission checks and the reset to
 * home are mocked, so the tests count calls and nothing really navigates.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { GenericInterstitialPage } from '#/content/cta/GenericInterstitialPage';
import { navigationService } from '#/navigation/navigationService';

import { renderScreen } from '../testing';
import { ConfirmationInterstitial } from './ConfirmationInterstitial';

// Automocked, so the check below is a mock function without behaviour; `requireMock` fetches that
// same function for the assertions.
jest.mock('#/notifications/notificationsPermission');
const { notificationsPermissionsCheck } = jest.requireMock('#/notifications/notificationsPermission');

const resetToHome = jest.spyOn(navigationService, 'resetToHome').mockResolvedValue();

// Clears the recorded calls but keeps implementations, so the `resetToHome` stub goes on
// resolving.
beforeEach(() => jest.clearAllMocks());

// The body text by itself must not start a check; it takes the flag.
test.each([
  { buttonOnPressParams: { notificationPermissionCheck: true, notificationPermissionBodyText: 'Stay in touch' }, checks: 1 },
  { buttonOnPressParams: { notificationPermissionBodyText: 'Stay in touch' }, checks: 0 },
  { buttonOnPressParams: undefined, checks: 0 },
])('a button that the server describes: $buttonOnPressParams', ({ buttonOnPressParams, checks }) => {
  const params = { headerImageKey: 'helix', titleText: 'Thank you', buttonText: 'Okay', buttonOnPressParams };
  renderScreen(<GenericInterstitialPage />, { route: 'GenericInterstitialModal', params });
  fireEvent.press(screen.getByText('Okay'));

  expect(notificationsPermissionsCheck).toHaveBeenCalledTimes(checks);
  if (!checks) return;
  // Enabling and cancelling must both end in a navigation reset, so one matcher serves for the two
  // actions.
  const goHome = expect.objectContaining({ type: 'RESET' });
  expect(notificationsPermissionsCheck).toHaveBeenCalledWith({
    bodyText: 'Stay in touch',
    afterEnableNavAction: goHome,
    afterCancelNavAction: goHome,
  });
});

test('a confirmation shows each line as a paragraph and leads home unless told otherwise', () => {
  const close = jest.fn();
  // A completion of 0 is the edge case: the bar must still be there.
  renderScreen(<ConfirmationInterstitial bodyText={'One\nTwo\nThree'} enableCloseButton progressBarCompletion={0} />);
  ['One', 'Two', 'Three'].forEach((line) => expect(screen.getByText(line)).toBeOnTheScreen());
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId('CancelButton'));
  expect(resetToHome).toHaveBeenCalledTimes(1);
  // Unmounted first, so that the queries below see just the second confirmation.
  screen.unmount();

  renderScreen(<ConfirmationInterstitial enableCloseButton closeButtonOnPress={close} />);
  expect(screen.queryByRole('progressbar')).toBeNull();
  fireEvent.press(screen.getByTestId('CancelButton'));
  expect(close).toHaveBeenCalledTimes(1);
  // Still the one call from the first half, as mocks are cleared between tests and not within one:
  // the given handler replaces the way home.
  expect(resetToHome).toHaveBeenCalledTimes(1);
});

test('while its action runs, no button of a confirmation works', () => {
  const press = jest.fn();
  // The three handlers share one mock, so a single assertion covers them.
  renderScreen(
    <ConfirmationInterstitial
      loading
      enableCloseButton
      closeButtonOnPress={press}
      primaryButtonText="Send"
      primaryButtonOnPress={press}
      secondaryButtonText="Later"
      secondaryButtonOnPress={press}
    />,
  );
  [screen.getByTestId('CancelButton'), screen.getByText('Send'), screen.getByText('Later')].forEach((button) =>
    fireEvent.press(button),
  );
  expect(press).not.toHaveBeenCalled();
});
