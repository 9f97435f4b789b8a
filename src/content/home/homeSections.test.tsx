import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Pressable, Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { queryClient, setQueryData } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { locale } from '#/platform/locale';

import { PageContent } from '../pages/PageContent';
import { MoodToQuoteWrapper } from './MoodToQuoteWrapper';

const answers: Record<string, unknown> = {};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-03-05T12:00:00') });
  queryClient.clear();
  setQueryData(['userProfile'], { id: 1, cohorts: [], firstName: '', first_name: 'Grace' });
  jest.spyOn(apiClient, 'request').mockImplementation(async ({ url }) => answerOf(answers[url] ?? ''));
});

const settle = (milliseconds = 100) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

async function drawSection(type: string, body: unknown, path = `/home/${type}`) {
  answers[path] = body;
  renderScreen(<PageContent content={[{ type: 'spacer' }, { type }, { type: 'spacer' }]} />);
  await settle();
}

const CARD = { type: 'smallCard', key: 'card', title: 'A card', action: [] };
const BOOKEND = { buttons: [{ text: 'See all', action: [] }], justifier: 'Because' };

test.each([
  { section: 'news', body: { content: [CARD], bookendOptions: BOOKEND }, shown: ['Related news', 'A card', 'See all'] },
  { section: 'highlights', body: { content: [CARD], bookendOptions: BOOKEND }, shown: ['A card'], hidden: ['See all'] },
  { section: 'wrapups', body: { content: [CARD] }, shown: ['Takeaways from key cancer conferences'] },
  {
    section: 'wrapups',
    body: { content: [CARD], headerOptions: { subtitle: 'Of this spring' } },
    shown: ['Conference wrap-ups', 'Of this spring'],
    hidden: ['Takeaways from key cancer conferences'],
  },
  {
    section: 'news',
    body: '',
    shown: ['An error occurred while loading this section, please try again.', 'Try Again'],
  },
  { section: 'news', body: { content: [] }, shown: [], hidden: ['Related news', 'Try Again'] },
])('$section with $body', async ({ section, body, shown, hidden = [] }) => {
  await drawSection(section, body);
  shown.forEach((text) => expect(screen.getByText(text)).toBeOnTheScreen());
  hidden.forEach((text) => expect(screen.queryByText(text)).toBeNull());
});

test('a section that needs the profile waits for it', async () => {
  queryClient.clear();
  const fetch = jest.spyOn(apiClient, 'get');
  await drawSection('resources', { content: [CARD] });
  expect(screen.getByTestId('ResourcesSkeletonView')).toBeOnTheScreen();
  expect(fetch).not.toHaveBeenCalledWith('/home/resources');

  act(() => void setQueryData(['userProfile'], { id: 1, cohorts: [] }));
  await settle();
  expect(screen.getByText('A card')).toBeOnTheScreen();
});

test.each([
  { section: 'highlights', isAskedAgain: true },
  { section: 'featured', isAskedAgain: false },
])('$section, drawn again after half a minute, is fetched again: $isAskedAgain', async ({ section, isAskedAgain }) => {
  const fetch = jest.spyOn(apiClient, 'get');
  fetch.mockClear();
  const visit = async () => {
    await drawSection(section, { content: [CARD] });
    screen.unmount();
  };
  await visit();
  await settle(20_000);
  await visit();
  expect(fetch).toHaveBeenCalledTimes(1);
  await settle(20_000);
  await visit();
  expect(fetch).toHaveBeenCalledTimes(isAskedAgain ? 2 : 1);
});

describe('the mood of the day', () => {
  const MoodWidget = (props: ComponentProps<NonNullable<ComponentProps<typeof MoodToQuoteWrapper>['MoodWidget']>>) => (
    <Pressable onPress={() => press(props)} onLayout={props.onLayout} testID="widget">
      <Text>How are you feeling today?</Text>
    </Pressable>
  );
  const celebrate = jest.fn();
  const press = jest.fn(({ onRecordFeeling }: ComponentProps<typeof MoodWidget>) => onRecordFeeling(5, celebrate));

  async function draw(latest_feeling?: { createdAt: string; timezone: string }) {
    answers['/home/welcome'] = { welcomeQuote: { quote: 'Rest is part of the work.', author: 'A friend' } };
    setQueryData(['userProfile'], { id: 1, cohorts: [], latest_feeling });
    renderScreen(<MoodToQuoteWrapper MoodWidget={MoodWidget} />);
    await settle();
  }

  test.each([
    ['today', { createdAt: '2026-03-05T08:00:00', timezone: locale.timeZone }, false],
    ['yesterday', { createdAt: '2026-03-04T08:00:00', timezone: locale.timeZone }, true],
    ['never', undefined, true],
  ])('recorded %s', async (_when, feeling, isAsked) => {
    await draw(feeling);
    expect(screen.queryByText('How are you feeling today?') !== null).toBe(isAsked);
  });

  test('the answer gives way to the quote; a great day is celebrated then', async () => {
    await draw();
    const quote = () => screen.queryByText('“Rest is part of the work.” - A friend');
    expect(quote()).toBeNull();
    fireEvent(screen.getByTestId('widget'), 'layout', { nativeEvent: { layout: { height: 120 } } });
    expect(celebrate).not.toHaveBeenCalled();
    fireEvent.press(screen.getByTestId('widget'));
    const latest_feeling = { createdAt: new Date().toISOString(), timezone: 'America/New_York' };
    act(() => setQueryData(['userProfile'], { id: 1, cohorts: [], latest_feeling }));
    await settle(1200);
    expect(celebrate).toHaveBeenCalledTimes(1);
    expect(quote()).toBeOnTheScreen();

    // The question comes back with the next day.
    jest.setSystemTime(new Date('2026-03-06T07:00:00'));
    await settle(24 * 60 * 60 * 1000);
    expect(screen.getByText('How are you feeling today?')).toBeOnTheScreen();
  });

  test('under another page nothing can be measured; the question has its place once it is seen', async () => {
    await draw();
    for (const height of [0, 120]) fireEvent(screen.getByTestId('widget'), 'layout', { nativeEvent: { layout: { height } } });
    expect(screen.getByTestId('MoodToQuoteWrapperContentView')).toHaveStyle({ height: 136 });
  });

  test('the question stays when the answer could not be saved', async () => {
    press.mockImplementationOnce(({ onRecordFeeling, onSubmitError }) => {
      onRecordFeeling(5, celebrate);
      setTimeout(onSubmitError, 700);
    });
    await draw();
    fireEvent(screen.getByTestId('widget'), 'layout', { nativeEvent: { layout: { height: 120 } } });
    fireEvent.press(screen.getByTestId('widget'));
    await settle(3000);
    expect(screen.getByText('How are you feeling today?')).toBeOnTheScreen();
    expect(screen.getByText('Sorry, there was an error recording the selected mood.')).toBeOnTheScreen();
  });
});
