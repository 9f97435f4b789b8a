import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { AppContexts, renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';

import { lazyScreen, preloadScreen } from './lazyScreen';

const settle = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
});

test('a screen that can’t be fetched or drawn offers another try, which works once the cause has gone', async () => {
  let isBroken = true;
  function Page() {
    if (isBroken) throw new Error('broken');
    return <Text>Page</Text>;
  }
  const load = jest.fn(async () => Page).mockRejectedValueOnce(new Error('offline'));
  const Screen = lazyScreen(load);
  render(<Screen />, { wrapper: AppContexts });
  await settle();
  fireEvent.press(screen.getByText('Try Again'));
  await settle();
  isBroken = false;
  fireEvent.press(screen.getByText('Try Again'));
  await settle();
  expect(screen.getByText('Page')).toBeOnTheScreen();
  expect(lazyScreen(load)).toBe(Screen);
});

test('a page that can’t be drawn can be left', async () => {
  const Screen = lazyScreen(async () => () => {
    throw new Error('broken');
  });
  renderScreen(<Text>Before</Text>, { screens: { Saved: Screen } });
  act(() => navigationService.navigationRef.navigate('Saved'));
  await settle();
  fireEvent.press(screen.getByTestId('BackButton'));
  expect(screen.getByText('Before')).toBeOnTheScreen();
  expect(screen.queryByText('Try Again')).toBeNull();
});

test('the spinner comes up only when loading takes a while', async () => {
  const Screen = lazyScreen(() => new Promise(() => {}));
  render(<Screen />, { wrapper: AppContexts });
  await settle(200);
  expect(screen.queryByLabelText('Loading')).toBeNull();
  await settle(200);
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
});

test('a screen that was loaded ahead is drawn at once', async () => {
  const Page = () => <Text>Page</Text>;
  const load = async () => Page;
  const Screen = lazyScreen(load);
  await preloadScreen(load);
  render(<Screen />, { wrapper: AppContexts });
  expect(screen.getByText('Page')).toBeOnTheScreen();
});
