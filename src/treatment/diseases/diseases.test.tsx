import { renderHook, waitFor } from '@testing-library/react-native';

import { setQueryData } from '#/base/queries/queryClient';
import { mmkvService } from '#/base/storage/mmkvService';
import { AppContexts } from '#/design/testing';
import { localEvents } from '#/platform/localEvents';
import { backend, requests } from '#/app/testScreens';

import { diseasesService, type Disease } from './diseasesService';
import { useDiseases } from './useDiseases';

const disease = (fields: Partial<Disease>): Disease => ({
  marketingCode: '01',
  name: 'Any',
  slug: 'any',
  iconUrl: 'https://example.com/ribbon.png',
  isPromoted: true,
  ...fields,
});
const namesOf = (diseases: Disease[]) => diseases.map(({ name }) => name);

test('a new phone has a list before the first answer, and the catalogue from then on', async () => {
  backend.switches.fail({ path: '/diseases/search', delayMilliseconds: 50 });
  const { result } = renderHook(useDiseases, { wrapper: AppContexts });
  expect(namesOf(result.current)).toEqual(['Breast cancer', 'Non-small cell lung cancer', 'Prostate cancer', 'Other']);

  await waitFor(() => expect(result.current.length).toBeGreaterThan(10));
  expect(namesOf(result.current).slice(0, 5)).toEqual([
    'Breast cancer',
    'Non-small cell lung cancer',
    'Prostate cancer',
    'Colorectal cancer',
    'Bladder cancer',
  ]);
  requests.length = 0;
  await diseasesService.hydrateDiseases();
  expect(requests).toEqual([]);
});

test.each([
  ['one malformed entry', { results: [disease({}), { ...disease({}), iconUrl: null }] }],
  ['no list', { results: 'none' }],
  ['an empty list', { results: [] }],
])('%s in the answer takes nobody’s list away', async (_case, body) => {
  backend.switches.fail({ path: '/diseases/search', body });
  const { result } = renderHook(useDiseases, { wrapper: AppContexts });
  await waitFor(() => expect(requests).toHaveLength(1));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(namesOf(result.current)).toContain('Breast cancer');
});

test.each(['{"broken', '[{"name":"Half a disease"}]'])('a stored catalogue that can’t be used is removed: %s', (text) => {
  mmkvService.defaultStorage.set('all-internal', text);
  expect(diseasesService.allDiseases).toBe(diseasesService.diseasesFromLocalJSON);
  expect(mmkvService.defaultStorage.contains('all-internal')).toBe(false);
  expect(localEvents.errors).toHaveLength(1);
});

test('those without a place stand by name among the last', () => {
  const sorted = diseasesService.sortByOrder([
    disease({ name: 'B', order: 2 }),
    disease({ name: 'b' }),
    disease({ name: 'A', order: 0 }),
    disease({ name: 'C', order: 1 }),
    disease({ name: 'Z', order: 9 }),
  ]);
  expect(namesOf(sorted)).toEqual(['C', 'B', 'A', 'b', 'Z']);
});

test('there is always an "Other"', () => {
  setQueryData(['diseases', 'all-internal'], [disease({})]);
  expect(diseasesService.otherDisease).toMatchObject({ slug: 'other', sentenceCaseName: 'cancer' });
});
