import { act } from '@testing-library/react-native';

import { trackError } from '#/analytics/errors';
import { loadUser } from '#/app/lifecycle/loadUser';
import { apiClient } from '#/base/api/apiClient';
import { getQueryData, queryClient } from '#/base/queries/queryClient';
import { hasSession } from '#/base/session/session';
import { mmkvService } from '#/base/storage/mmkvService';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { userDataService } from '#/user/userDataService';

import type { RouteParams } from '../routeTypes';
import { type AppRoute, useAppRoute } from '../useAppRoute';
import { navigationService } from '../navigationService';
import { navigationStructureService } from './navigationStructureService';

jest.mock('#/analytics/errors');
jest.mock('#/base/api/apiClient', () => ({ apiClient: { get: jest.fn() } }));
jest.mock('#/base/session/session');

const hide = (...names: string[]) => Object.fromEntries(names.map((name) => [name, { hide: true }]));
const hiddenIn = (structure?: object | null) =>
  Object.entries(structure ?? {}).flatMap(([name, options]) => (options.hide ? [name] : []));

const store = mmkvService.defaultStorage;

beforeEach(() => {
  jest.clearAllMocks();
  queryClient.clear();
  store.clearAll();
});

const TRACKER = ['Symptoms', 'Medications', 'Journal'];
const TREATMENT = ['Records', 'YourTreatmentPath', 'ClinicalTrials', 'GeneticTesting', 'GenomicTesting'];

test.each([
  [TRACKER, ['TrackerTopNavigator']],
  [['Symptoms', 'Medications'], []],
  [['Home'], []],
  [
    [...TRACKER, ...TREATMENT, 'Discover', 'News', 'ActivityFeedsTopNavigator'],
    ['TrackerTopNavigator', 'TreatmentTopNavigator', 'ResourcesTopNavigator', 'BottomTabNavigator'],
  ],
])('hiding %j hides %j, at the next start too', async (hidden, derived) => {
  jest.mocked(apiClient.get).mockResolvedValue(answerOf(hide(...hidden)));
  await navigationStructureService.refetchNavigation();
  expect(hiddenIn(getQueryData(['navigationStructure']))).toEqual([...hidden, ...derived]);
  expect(hiddenIn(navigationStructureService.structure)).toEqual([...hidden, ...derived]);
});

test('an empty answer changes nothing', async () => {
  jest
    .mocked(apiClient.get)
    .mockResolvedValueOnce(answerOf(hide('Saved')))
    .mockResolvedValueOnce(answerOf(''));
  await navigationStructureService.refetchNavigation();
  await navigationStructureService.refetchNavigation();
  expect(hiddenIn(getQueryData(['navigationStructure']))).toEqual(['Saved']);
  expect(hiddenIn(navigationStructureService.structure)).toEqual(['Saved']);
});

test.each(['login', 'magicAuthLogin', 'magicAuthRegistration'] as const)(
  'is fetched again after the sign-in "%s", and a failure stops nobody',
  async (origin) => {
    jest.mocked(hasSession).mockResolvedValue(true);
    const user = { id: 1, cohorts: [] };
    const restored = { profileData: user, initialData: undefined, errors: [] };
    jest.spyOn(userDataService, '_restoreUserAndAppActionsParallel').mockResolvedValue(restored);
    jest.spyOn(userDataService, '_getAppActions').mockResolvedValue(null);
    jest.mocked(apiClient.get).mockRejectedValue(new Error('no connection'));

    expect(await loadUser(origin)).toMatchObject({ user });
    expect(jest.mocked(apiClient.get).mock.calls.map(([path]) => path)).toEqual(['/navigation/structure']);
    expect(trackError).toHaveBeenCalledTimes(1);
  },
);

test.each([
  ['{}', {}, undefined],
  ['{"Saved":{"hidden":true}}', undefined, 'Navigation structure from MMKV was malformed'],
  ['{"Saved":true}', undefined, 'Could not load navigation structure from MMKV'],
  ['{"Saved"', undefined, 'Could not load navigation structure from MMKV'],
])('a device copy %s', (text, structure, report) => {
  store.set('structure', text);
  expect(navigationStructureService.structure).toEqual(structure);
  expect(store.contains('structure')).toBe(structure !== undefined);
  expect(jest.mocked(trackError).mock.calls.map(([error]) => error)).toEqual(
    report ? [expect.stringContaining(report)] : [],
  );
});

test('a screen gets the server’s parameters under its own, as one record until their content changes', () => {
  const server = { a: { b: 1, c: 2 }, list: [1, 2, 3], d: 4 };
  store.set('structure', JSON.stringify({ Saved: { routeParams: server } }));
  const routes: AppRoute[] = [];
  function Page() {
    routes.push(useAppRoute());
    return null;
  }
  renderScreen(<Page />, { route: 'Saved', params: { a: { b: 5 }, list: [9], d: null } });
  const open = (params: RouteParams) => act(() => navigationService.navigationRef.navigate('Saved', params));
  open({ d: null, a: { b: 5 }, list: [9] });
  open({ list: [7] });

  const params = new Set(routes.map((route) => route.params));
  expect([...params]).toEqual([
    { a: { b: 5, c: 2 }, list: [9, 2, 3], d: null },
    { a: { b: 5, c: 2 }, list: [7, 2, 3], d: null },
  ]);
});
