import { act, fireEvent, screen } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { responseAsError } from '#/base/api/apiErrors';
import { queryClient, setQueryData } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';

import { MoreJourneysSteps } from './MoreJourneysSteps';
import { StepCard } from './StepCard';

let answer: unknown;
let status = 200;
const asked: string[] = [];

beforeEach(() => {
  jest.useFakeTimers();
  queryClient.clear();
  setQueryData(['userProfile'], { id: 1, cohorts: [] });
  asked.length = 0;
  status = 200;
  jest.spyOn(apiClient, 'request').mockImplementation(async ({ url }) => {
    asked.push(url);
    if (status !== 200) throw responseAsError({ status });
    return answerOf(answer);
  });
});

const settle = () => act(() => jest.advanceTimersByTimeAsync(60_000));
const step = (title: string, more: object = {}) => ({
  stepName: title,
  uiType: 'simple',
  status: 'unstarted',
  content: { title, description: `About: ${title}`, callToAction: 'Begin' },
  ...more,
});

test('open steps come first; a press runs the step and asks how it stands', async () => {
  const action = { type: 'actionableEvent', payload: { eventName: 'completedStep' } };
  answer = {
    upcomingSteps: [step('Pack a bag', { simpleAction: action })],
    completedSteps: [step('Call', { status: 'completed' })],
  };
  renderScreen(<MoreJourneysSteps />, { params: { subtitle: 'For this week' } });
  await settle();
  expect(screen.getAllByText(/^(For this week|Pack a bag|Call|About.*)$/).map(({ props }) => props.children)).toEqual([
    'For this week',
    'Pack a bag',
    'About: Pack a bag',
    'Call',
  ]);

  fireEvent.press(screen.getByRole('button', { name: /Pack a bag/ }));
  await settle();
  expect(asked.slice(-2)).toEqual(['/actionable-events', '/journeys/allSteps']);
});

test('without steps, or without an answer, the page offers to load them again', async () => {
  answer = {};
  renderScreen(<MoreJourneysSteps />);
  await settle();
  expect(screen.getByText('No recommended steps were found.')).toBeOnTheScreen();

  status = 400;
  fireEvent.press(screen.getByText('Reload'));
  await settle();
  expect(screen.getByText('An error has occurred while loading this page, please try again.')).toBeOnTheScreen();

  [status, answer] = [200, { upcomingSteps: [step('Pack a bag')] }];
  fireEvent.press(screen.getByText('Reload'));
  await settle();
  expect(screen.getByText('Pack a bag')).toBeOnTheScreen();
});

test('of the buttons of a complex step only the primary ones are drawn', () => {
  const buttons = ['primary', 'link', 'primary'].map((buttonType, index) => ({ buttonType, title: `Button ${index}` }));
  renderScreen(<StepCard stepCardUI={{ uiType: 'complex', content: { title: 'Choose', buttons } }} />);
  expect(screen.getAllByText(/^Button/).map(({ props }) => props.children)).toEqual(['Button 0', 'Button 2']);
});
