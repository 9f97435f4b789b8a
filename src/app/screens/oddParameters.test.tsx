import { act, render, screen, waitFor } from '@testing-library/react-native';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Image } from 'react-native';

import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';

import { AppProviders } from '../AppProviders';
import { signIn } from '../testScreens';
import { RootNavigator } from './RootNavigator';
import { ROOT_SCREENS, TOP_TAB_SCREENS } from './routes';

jest.mock('../lifecycle/appStart', () => ({ beginStart: async () => {} }));
jest.mock('../AuthLoadingScreen', () => ({ AuthLoadingScreen: () => null }));

const { navigationRef } = navigationService;
const SOURCES = join(__dirname, '../..');

/** All fields and variables of the modules that read parameters: the names of these are among them. */
const names = new Set(
  readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
    .filter((name) => /(?<!\.test)\.tsx?$/.test(name))
    .map((name) => readFileSync(join(SOURCES, name), 'utf8'))
    .filter((text) => /useAppRoute|record[(<]/.test(text))
    .flatMap((text) => text.match(/\b[a-z]\w+(?=\??: |,| })/g) ?? []),
);
// It would open Home below each of the pages.
names.delete('fromNotificationOrDeepLink');

// The framework's stand-in for the native side fails at this.
jest.spyOn(Image, 'getSize').mockImplementation(async () => ({ width: 320, height: 240 }));

const PARTS = { id: {}, title: {}, name: 7, text: {}, data: { notes: {} }, address: 'text', street1: {}, firstName: {}, city: [] };

test.each<unknown>([null, 7, 'text', [null, {}], PARTS])('every page opens when all that a card gives it is %j', async (value) => {
  await signIn();
  render(<RootNavigator />, { wrapper: AppProviders });
  await waitFor(() => expect(navigationRef.isReady()).toBe(true));
  const params = Object.fromEntries([...names].map((name) => [name, value]));
  const broken: string[] = [];
  for (const routeName of Object.keys({ ...ROOT_SCREENS, ...TOP_TAB_SCREENS })) {
    await act(() => executeAction({ type: 'navigate', payload: { routeName, params } }));
    // Some of the answers that it asks for.
    await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
    if (!navigationRef.isReady() || screen.queryByTestId('BrokenScreen')) broken.push(routeName);
    await act(() => navigationRef.resetRoot({ routes: [{ name: 'AuthLoading' }] }));
  }
  expect(broken).toEqual([]);
}, 180_000);
