import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Text } from 'react-native';

import { unmuteNavigationEvents } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import { setQueryData } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import type { RouteParams } from '#/navigation/routeTypes';
import { localEvents } from '#/platform/localEvents';

import { ComingSoon } from './ComingSoon';
import { GenericCta } from './GenericCta';
import { GenericLandingPage } from './GenericLandingPage';
import { PersonalizationCTA } from './PersonalizationCTA';

jest.mock('#/navigation/actions/executeAction', () => ({ executeAction: jest.fn(async () => {}) }));

const post = jest.spyOn(apiClient, 'post');
const resetToHome = jest.spyOn(navigationService, 'resetToHome').mockResolvedValue();
const settle = () => act(() => jest.advanceTimersByTimeAsync(100));
const toast = { type: 'toast', payload: { message: 'Hello' } };
const newEvents = () => localEvents.events.splice(0).map(({ name, properties }) => [name, properties.data]);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  unmuteNavigationEvents();
  newEvents();
  post.mockResolvedValue(answerOf(''));
});

const draw = (element: ReactElement, params?: RouteParams) =>
  renderScreen(element, { params, screens: { Saved: () => <Text>Saved</Text> } });

test('a card with a key tells when it is seen, followed and put away; the server decides what is next', async () => {
  const appActions = jest.spyOn(apiClient, 'get').mockResolvedValue(answerOf({ data: {} }));
  setQueryData(['appActions'], {});
  const follow = jest.fn();
  draw(<PersonalizationCTA ctaKey="genes" allowDismiss onPress={follow} />);
  fireEvent.press(screen.getByText('Button text'));
  fireEvent.press(screen.getByTestId('CtaDismissButton'));
  await settle();
  const ctaKey = 'genes';
  expect(newEvents()).toEqual([
    ['auto-userViewedCTA', { ctaKey }],
    ['user-selectCTA', { ctaKey }],
    ['user-dismissCTA', { ctaKey }],
  ]);
  expect(follow).toHaveBeenCalledTimes(1);
  expect(post).toHaveBeenCalledWith('/actionable-events', { eventName: 'dismissCTA-genes', eventData: {}, skipQueue: false });
  expect(screen.getByText('Button text')).toBeOnTheScreen();
  appActions.mockRestore();
});

test('a card without a key can’t be dismissed and logs nothing', () => {
  draw(<PersonalizationCTA allowDismiss buttonText="Go" />);
  fireEvent.press(screen.getByText('Go'));
  expect(screen.queryByTestId('CtaDismissButton')).toBeNull();
  expect(newEvents()).toEqual([]);
});

test('the page of one offer is made of its parameters', () => {
  const analyticsInfo = { featureName: 'Genes', componentName: 'Offer', eventData: { from: 'push' } };
  const params = { headerText: 'An offer', callToAction: { buttonText: 'Get Started', titleText: 7 }, action: toast, analyticsInfo };
  draw(<GenericCta />, params);
  fireEvent.press(screen.getByText('Get Started'));
  expect(screen.getByText('An offer')).toBeOnTheScreen();
  expect(executeAction).toHaveBeenCalledWith(toast);
  expect(newEvents()).toEqual([
    ['Genes-Offer-View', { from: 'push' }],
    ['Genes-Offer-Click', { from: 'push', button_name: 'get started' }],
  ]);
});

test.each([
  { params: { primaryButtonText: 'Next', primaryButtonAction: toast }, press: 'Next', button: 'Next', isHome: false },
  { params: { secondaryButtonText: 'Later', secondaryButtonAction: 'none' }, press: 'Later', button: 'Later', isHome: true },
  { params: { enableCloseButton: true, headerImage: [] }, press: 'Close', button: 'cancel', isHome: true },
])('on a landing page with $params "$press" leads home: $isHome', ({ params, press, button, isHome }) => {
  draw(<GenericLandingPage />, { title: 'Done', ...params });
  fireEvent.press(screen.getByRole('button', { name: press }));
  const names = { feature_name: 'GenericLandingPage', component_name: '' };
  expect(newEvents()).toEqual([
    ['View', names],
    ['Click', { ...names, button_name: button }],
  ]);
  expect(resetToHome).toHaveBeenCalledTimes(isHome ? 1 : 0);
  expect(executeAction).toHaveBeenCalledTimes(isHome ? 0 : 1);
});

test('what is coming soon logs a press only by name, and runs only what it knows', () => {
  draw(
    <ComingSoon
      backgroundImage={{ uri: 'https://a.example/soon' }}
      clickAnalyticsName="Plan-Button-Click"
      primaryButton={{ text: 'Tell me', action: { type: 'toast', payload: { message: 'Hello' } }, analyticsName: 'tell' }}
      secondaryButton={{ text: 'Why' }}
    />,
  );
  fireEvent.press(screen.getByText('Tell me'));
  fireEvent.press(screen.getByText('Why'));
  expect(newEvents()).toEqual([['Plan-Button-Click', { button_name: 'tell' }]]);
  expect(executeAction).toHaveBeenCalledTimes(1);
});
