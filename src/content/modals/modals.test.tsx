import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { hasSession } from '#/base/session/session';
import { UserStorage } from '#/base/storage/userStorage';
import { answerOf } from '#/base/testing';
import { modalService, type ModalRequest } from '#/design/modal/modalService';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import type { RouteName, RouteParams } from '#/navigation/routeTypes';

import { MODAL_BODIES } from './GlobalModal';
import { ModalManager } from './ModalManager';

jest.mock('#/base/session/session');

const OFFER = {
  variant: 'large',
  modalKey: 'records',
  title: 'Your records in one place',
  bodyMarkdown: 'We collect them for you.',
  primaryButton: { buttonText: 'Begin', onPressAction: [] },
  secondaryButton: { buttonText: 'Not now', onPressAction: { type: 'teleport' } },
};
const medication: ModalRequest = { type: 'medication', userMedicationId: 7 };
const moodTracker: ModalRequest = { type: 'moodTracker' };

let answer: () => Promise<unknown>;
const get = jest.spyOn(apiClient, 'get').mockImplementation(async () => answerOf(await answer()));
const post = jest.spyOn(apiClient, 'post');
const settle = (milliseconds = 500) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const offer = () => screen.queryByText('Your records in one place');

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(hasSession).mockResolvedValue(true);
  post.mockResolvedValue(answerOf(''));
  answer = async () => OFFER;
  MODAL_BODIES.medication = ({ modal, dismissModal }) => {
    const dismissTwice = () => [1, 2].forEach(dismissModal);
    return <Text onPress={dismissTwice}>{`Medication ${modal.id}`}</Text>;
  };
  MODAL_BODIES.moodTracker = () => <Text>Mood</Text>;
});

async function open(route: RouteName, params?: RouteParams) {
  const drawing = renderScreen(<Text>{route}</Text>, {
    route,
    params,
    screens: { Feedback: () => <Text>Feedback</Text> },
    overlays: <ModalManager />,
  });
  await settle(0);
  return drawing;
}

async function ask(...requests: ModalRequest[]) {
  act(() => requests.forEach((request) => modalService.displayModal(request)));
  await settle();
}

test('a dismissed sheet is reported and stays closed, also when the server can’t be asked', async () => {
  await UserStorage.setUserNumber('relaunchCount', 4);
  await open('Home');
  await settle();
  expect(get).toHaveBeenCalledWith('/modals/modal/Home?relaunchCount=4', expect.anything());
  expect(offer()).toBeOnTheScreen();

  answer = () => Promise.reject(new Error('No connection'));
  fireEvent.press(screen.getByText('Not now'));
  await settle(10_000);
  expect(offer()).toBeNull();
  expect(post).toHaveBeenCalledWith('/actionable-events', {
    eventName: 'hasDismissedModal',
    eventData: { variant: 'large', modalKey: 'records', pageKey: 'Home', relaunchCount: 4 },
    skipQueue: true,
  });
});

test('a dismissed sheet stays closed on the next visit, while the server is still being told', async () => {
  await open('Home');
  await settle();
  let arrive = () => {};
  post.mockImplementation(() => new Promise((resolve) => (arrive = () => resolve(answerOf('')))));
  fireEvent.press(screen.getByText('Not now'));
  act(() => navigationService.navigationRef.navigate('Feedback'));
  await settle();
  act(() => navigationService.navigationRef.goBack());
  await settle();
  expect(offer()).toBeNull();

  answer = async () => null;
  await act(async () => arrive());
  await settle();
  expect(offer()).toBeNull();
});

test('a sheet that the server still gives after a dismissal comes back with its answer', async () => {
  await open('Home');
  await settle();
  post.mockRejectedValue(new Error('No connection'));
  fireEvent.press(screen.getByText('Begin'));
  await settle();
  expect(get.mock.calls.filter(([path]) => path.startsWith('/modals/'))).toHaveLength(2);
  expect(offer()).toBeOnTheScreen();
});

test('on a page with a sheet of its own, the app’s modals wait for it; the mood question gives way', async () => {
  let send = () => {};
  answer = () => new Promise((resolve) => (send = () => resolve(OFFER)));
  await open('Home');
  await ask(moodTracker, medication, medication);
  expect(screen.queryByText(/Mood|Medication/)).toBeNull();

  await act(async () => send());
  await settle();
  expect(offer()).toBeOnTheScreen();
  expect(screen.queryByText('Mood')).toBeNull();
  const below = { includeHiddenElements: true };
  fireEvent.press(screen.getByText('Medication 2', below));
  expect(screen.getByText('Medication 3', below)).toBeOnTheScreen();

  // The sheet has gone with its page.
  act(() => navigationService.navigationRef.navigate('Feedback'));
  fireEvent.press(screen.getByText('Medication 3'));
  await ask(moodTracker);
  expect(screen.getByText('Mood')).toBeOnTheScreen();
});

test.each<[RouteName, RouteParams | undefined, boolean]>([
  ['PostRegistrationWelcome', undefined, false],
  ['MetastaticDiagnosisDate', { isOnboarding: true }, false],
  ['SymptomsModal', undefined, false],
  ['Saved', undefined, true],
])('whether modals are drawn over %s %j: %s', async (route, params, isDrawn) => {
  await open(route, params);
  await ask(medication);
  expect(screen.queryByText(/Medication/) !== null).toBe(isDrawn);
  expect(offer()).toBeNull();
});

test.each([null, '', [], { title: 'No way out' }, { ...OFFER, primaryButton: 'Begin' }])(
  'the answer %j puts nothing in front of the page',
  async (body) => {
    answer = async () => body;
    await open('Home');
    await ask(medication);
    expect(screen.queryByTestId('CtaContent')).toBeNull();
    expect(screen.getByText('Medication 1')).toBeOnTheScreen();
  },
);
