import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { queryClient, setQueryData } from '#/base/queries/queryClient';
import { navigationService } from '#/navigation/navigationService';
import { pressLocalBackKey } from '#/platform/backKey/local';
import { localEvents } from '#/platform/localEvents';

import { useFabContext } from '../page/fab';
import { renderScreen } from '../testing';
import { FAB_MENU_ITEMS } from './fabMenuItems';
import { MultipleFab } from './MultipleFab';
import { SingleFab } from './SingleFab';

const { navigationRef } = navigationService;
const Other = () => <Text>Another screen</Text>;
const Room = () => <Text>{useFabContext().fabVisible ? 'Room is kept' : 'No room'}</Text>;
const screens = { Feedback: Other, ProfileEditNote: Other };

beforeEach(() => {
  jest.useFakeTimers();
  queryClient.clear();
  localEvents.events.length = 0;
});

const openMenu = () => fireEvent.press(screen.getByLabelText('Add something'));
const settle = () => act(() => jest.advanceTimersByTimeAsync(200));

async function hide(...routes: string[]) {
  setQueryData(['navigationStructure'], Object.fromEntries(routes.map((route) => [route, { hide: true }])));
  await settle();
}

test('an entry opens its page and tells analytics; the menu is closed on the way back', () => {
  renderScreen(<MultipleFab />, { screens, overlays: <Room /> });
  openMenu();
  fireEvent.press(screen.getByRole('button', { name: 'Ask Zorvane' }));

  expect(navigationRef.getCurrentRoute()?.name).toBe('Feedback');
  expect(screen.getByText('No room')).toBeOnTheScreen();
  expect(localEvents.events.map(({ name }) => name)).toEqual([
    'FloatingActionButton-Main-Click',
    'AskZorvane-FloatingActionButton-Click',
    'FloatingActionButton-Menu-Click',
  ]);
  act(() => navigationRef.goBack());
  expect(screen.getByLabelText('Add something')).toBeOnTheScreen();
  expect(screen.getByText('Room is kept')).toBeOnTheScreen();
});

test('the back key closes an open menu only', () => {
  renderScreen(<MultipleFab />);
  expect(pressLocalBackKey()).toBe(false);
  openMenu();
  act(() => void expect(pressLocalBackKey()).toBe(true));
  expect(screen.getByLabelText('Add something')).toBeOnTheScreen();
});

test('entries of hidden routes are left out, and the menu with the last of them', async () => {
  renderScreen(<MultipleFab />);
  const entries = () => FAB_MENU_ITEMS.filter(({ label }) => screen.queryByText(label));
  openMenu();
  await hide('LogAFeeling', 'AddMedication');
  expect(entries().map(({ routeName }) => routeName)).toEqual(['SymptomsModal', 'ProfileEditNote', 'Feedback']);
  await hide(...FAB_MENU_ITEMS.map(({ routeName }) => routeName));
  expect(screen.queryByTestId('MultipleFab')).toBeNull();
});

test('a labelled button shrinks to its icon while its page is scrolled', async () => {
  const Page = ({ hasScrolled }: { hasScrolled: boolean }) => (
    <SingleFab label="Journal" hasScrolled={hasScrolled} onPress={() => {}} />
  );
  const { unmount } = renderScreen(<Page hasScrolled={false} />);
  await settle();
  expect(screen.getByText('Journal')).toBeOnTheScreen();
  unmount();
  renderScreen(<Page hasScrolled />);
  await settle();
  expect(screen.queryByText('Journal')).toBeNull();
  expect(screen.getByRole('button', { name: 'Journal' })).toBeOnTheScreen();
});
