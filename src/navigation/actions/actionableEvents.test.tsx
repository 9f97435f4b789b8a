import { act } from '@testing-library/react-native';
import { Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { cleanupQueryClient } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { navigationService } from '../navigationService';

import { recordActionableEvent, useCreatePageVisitEvent } from './actionableEvents';

const post = jest.spyOn(apiClient, 'post');

afterAll(cleanupQueryClient);

test('each focus of a page is a visit; one that fails disturbs nobody', async () => {
  post.mockRejectedValueOnce(new Error('No connection')).mockResolvedValue(answerOf(''));
  const redraw = jest.fn();
  const News = () => {
    redraw();
    useCreatePageVisitEvent('news', 'index', []);
    return <Text>News</Text>;
  };
  renderScreen(<News />, { screens: { Saved: () => <Text>Saved</Text> } });
  await act(async () => navigationService.navigationRef.navigate('Saved'));
  await act(async () => navigationService.navigationRef.goBack());
  const visit = ['/actionable-event/pageVisit', { controllerName: 'news', pageName: 'index' }];
  expect(post.mock.calls).toEqual([visit, visit]);
  expect(redraw).toHaveBeenCalledTimes(1);
});

test('the caller hears of an actionable event that failed', async () => {
  post.mockRejectedValueOnce(new Error('No connection'));
  await expect(recordActionableEvent('deleteAccount')).rejects.toThrow('No connection');
  expect(post).toHaveBeenLastCalledWith('/actionable-events', { eventName: 'deleteAccount', eventData: {}, skipQueue: false });
});
