import { act, render, screen, waitFor } from '@testing-library/react-native';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Image } from 'react-native';

import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { getBottomTabFromScreen } from '#/navigation/routeTables';

import { AppProviders } from '../AppProviders';
import { signIn } from '../testScreens';
import { RootNavigator } from './RootNavigator';
import { ROOT_SCREENS, TOP_TAB_SCREENS } from './routes';

jest.mock('../lifecycle/appStart', () => ({ beginStart: async () => {} }));
jest.mock('../AuthLoadingScreen', () => ({ AuthLoadingScreen: () => null }));

const { navigationRef } = navigationService;
const SOURCES = join(__dirname, '../..');

/** All that types and readers name, and what is read of "params": the parameters' names are among them. */
const names = new Set(
  readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
    .filter((name) => /(?<!\.test)\.tsx?$/.test(name))
    .map((name) => readFileSync(join(SOURCES, name), 'utf8'))
    .filter((text) => /Params\b|useAppRoute|record[(<]/.test(text))
    .flatMap((text) => text.match(/\b[a-z]\w+(?=\??: [^\n=]*(;| })| = '')|(?<=params\.)\w+/g) ?? []),
);
// It would open Home below each of the pages.
names.delete('fromNotificationOrDeepLink');

// The framework's stand-in for the native side fails at this.
jest.spyOn(Image, 'getSize').mockImplementation(async () => ({ width: 320, height: 240 }));

const PARTS = { id: {}, title: {}, name: 7, text: {}, data: { notes: {} }, address: 'text', street1: {}, firstName: {}, city: [] };

const oddParams = [null, 7, 'text', [null, {}], PARTS].map((value) => Object.fromEntries([...names].map((name) => [name, value])));

test('every page opens, whatever a card gives it', async () => {
  await signIn();
  render(<RootNavigator />, { wrapper: AppProviders });
  await waitFor(() => expect(navigationRef.isReady()).toBe(true));
  const broken: string[] = [];
  for (const name of Object.keys({ ...ROOT_SCREENS, ...TOP_TAB_SCREENS })) {
    const tab = getBottomTabFromScreen(name);
    // All at once, one over the other: that takes half the time.
    const routes = oddParams.map((params) =>
      tab ? { name: 'BottomTabNavigator', params: { screen: tab, params: { screen: name, params } } } : { name, params },
    );
    await act(() => executeAction({ type: 'navigate', payload: { type: 'RESET', payload: { routes } } }));
    // Some of the answers that they ask for.
    await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
    const brokenPages = screen.queryAllByTestId('BrokenScreen', { includeHiddenElements: true });
    if (!navigationRef.isReady() || brokenPages.length > 0) broken.push(name);
  }
  expect(broken).toEqual([]);
}, 600_000);
