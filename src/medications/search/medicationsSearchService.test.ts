import { apiClient } from '#/base/api/apiClient';
import { startIdentityEpoch } from '#/base/api/identityEpoch';
import { answerOf } from '#/base/testing';
import { localEvents } from '#/platform/localEvents';

import { medicationsSearchService } from './medicationsSearchService';

const get = jest.spyOn(apiClient, 'get');

test('keeps the recommendations of known kinds until the next good answer, for nobody but the same person', async () => {
  const known = [
    { type: 'treatment', item: { id: 1, zrve_id: 7, zrve_title: 'CMF' } },
    { type: 'medication', item: { id: 2, name: 'Letrozole' } },
  ];
  get.mockResolvedValueOnce(answerOf({ results: [known[0], { type: 'diet', item: { id: 3 } }, known[1]] }));
  expect(await medicationsSearchService.fetchRecommendations()).toEqual(known);

  get.mockRejectedValueOnce(new Error('No connection'));
  await expect(medicationsSearchService.fetchRecommendations()).rejects.toThrow();
  expect(medicationsSearchService.inMemoryRecommendations).toEqual(known);
  startIdentityEpoch();
  expect(medicationsSearchService.inMemoryRecommendations).toBeUndefined();

  get.mockResolvedValueOnce(answerOf({}));
  expect(await medicationsSearchService.fetchRecommendations()).toEqual([]);
  expect(localEvents.errors).toHaveLength(1);
});
