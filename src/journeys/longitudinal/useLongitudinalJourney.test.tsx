import { act, renderHook, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { endPreviousSession } from '#/auth/logout';
import { AppContexts } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { backend, openScreen, requests, signIn } from '#/app/testScreens';

import { questionnaireService, type QuestionnaireAnswerBody } from '../questionnaire/questionnaireService';
import { longitudinalJourneyService } from './longitudinalJourneyService';
import {
  useLongitudinalJourneyProgress,
  useLongitudinalJourneyRestartOnFocusEffect,
  useLongitudinalJourneySaveAnswer,
} from './useLongitudinalJourney';

const count = (name: string) => requests.filter((request) => request.name === name).length;
const STATE = 'get /longitudinal-journey/state';
const RESTART = 'post /longitudinal-journey/restart';

function Ring({ of }: { of?: string }) {
  useLongitudinalJourneyRestartOnFocusEffect(of);
  return <Text>{`${of ?? 'all'}: ${useLongitudinalJourneyProgress(undefined, of)}`}</Text>;
}

const Rings = () => (
  <>
    <Ring />
    <Ring />
    <Ring of="clinicalDetails" />
  </>
);

const withProgress = (progress: number) => ({ result: { value: { progress, sequence: [] } } });

test('the journey is restarted once for all that come to the front together, and a slow read changes nothing', async () => {
  await signIn('long@example.com');
  backend.switches.fail({ path: '/longitudinal-journey/state', body: withProgress(1), delayMilliseconds: 300, times: 2 });
  openScreen({ News: Rings, Profile: () => null, Saved: () => <Ring /> });
  await waitFor(() => expect(screen.getAllByText('all: 36')).toHaveLength(2));
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)));
  expect(screen.getAllByText('all: 36')).toHaveLength(2);
  expect(screen.getByText('clinicalDetails: 36')).toBeOnTheScreen();
  expect(count(RESTART)).toBe(2);

  backend.switches.fail({ path: '/longitudinal-journey/restart', body: withProgress(20), times: 2 });
  act(() => navigationService.navigationRef.navigate('Profile'));
  act(() => navigationService.navigationRef.goBack());
  await waitFor(() => expect(screen.getAllByText(/: 20$/)).toHaveLength(3));
  expect(count(RESTART)).toBe(4);

  act(() => navigationService.navigationRef.navigate('Saved'));
  await waitFor(() => expect(count(RESTART)).toBe(5));
});

test('the first page that is opened after a start restarts it too', async () => {
  await signIn();
  openScreen({ News: () => <Ring />, Saved: () => <Ring /> });
  await waitFor(() => expect(count(RESTART)).toBe(1));
  act(() => navigationService.navigationRef.navigate('Saved'));
  await waitFor(() => expect(count(RESTART)).toBe(2));
});

test('a failed restart reads its own state again', async () => {
  await signIn('long@example.com');
  backend.switches.fail({ path: '/longitudinal-journey/restart', status: 0, delayMilliseconds: 100 });
  openScreen({ News: () => <Ring of="clinicalDetails" /> });
  await waitFor(() => expect(count(STATE)).toBe(2));
  expect(screen.getByText('clinicalDetails: 36')).toBeOnTheScreen();
});

test('a saved answer moves everybody on; without a step nothing is sent', async () => {
  await signIn('long@example.com');
  const { result } = renderHook(
    () => ({
      progress: useLongitudinalJourneyProgress('personalInfo'),
      step: useLongitudinalJourneySaveAnswer('preferredName'),
      noStep: useLongitudinalJourneySaveAnswer(),
    }),
    { wrapper: AppContexts },
  );
  await waitFor(() => expect(result.current.progress).toBe(0));
  await act(() => result.current.noStep.mutateAsync('Grace'));
  await act(() => result.current.step.mutateAsync('Grace'));
  await waitFor(() => expect(result.current.progress).toBe(17));
  expect(count(STATE)).toBe(1);
  expect(count('post /longitudinal-journey/saveAnswer')).toBe(1);
});

const journeyAnswer = (answer: string) => longitudinalJourneyService.saveAnswer({ stepKey: 'takesMedicines', answer });
const questionnaireAnswer = (answer: string) =>
  questionnaireService.saveAnswer('stage', { questionKey: 'stage', answer } as QuestionnaireAnswerBody);

test.each([
  ['the journey', '/longitudinal-journey/saveAnswer', journeyAnswer],
  ['a questionnaire', '/questionnaire-answers-v2/stage/saveAnswer', questionnaireAnswer],
])('of two answers in %s the newer one stays, though the older one takes long', async (_where, path, answer) => {
  await signIn('long@example.com');
  backend.switches.fail({ path, status: 500, delayMilliseconds: 300 });
  await Promise.all([answer('1'), answer('2')]);
  expect(requests.at(-1)?.body).toMatchObject({ answer: '2' });
});

test('the next person on the phone is not led to where the last one was', async () => {
  await signIn('long@example.com');
  longitudinalJourneyService.setEntryPoint({ name: 'News', key: 'News-1', params: {} });
  await endPreviousSession();
  expect(longitudinalJourneyService.getEntryPoint()).toBeUndefined();
});
