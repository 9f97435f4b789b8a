import { apiClient } from '#/base/api/apiClient';
import { answerOf } from '#/base/testing';
import { localEvents } from '#/platform/localEvents';

import { medicationsSearchService } from './fetchRecommendations';

const get = jest.spyOn(apiClient, 'get');

test('keeps the recommendations of known kinds until the next good answer', async () => {
  const known = [{ type: 'treatment' }, { type: 'medication' }];
  get.mockResolvedValueOnce(answerOf({ results: [known[0], { type: 'diet' }, known[1]] }));
  expect(await medicationsSearchService.fetchRecommendations()).toEqual(known);

  get.mockRejectedValueOnce(new Error('No connection'));
  await expect(medicationsSearchService.fetchRecommendations()).rejects.toThrow();
  expect(medicationsSearchService.inMemoryRecommendations).toEqual(known);

  get.mockResolvedValueOnce(answerOf({}));
  expect(await medicationsSearchService.fetchRecommendations()).toEqual([]);
  expect(localEvents.errors).toHaveLength(1);
});
