import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { GlobalModal } from '#/content/modals/GlobalModal';
import { renderScreen } from '#/design/testing';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { copyText } from '#/platform/clipboard';
import { backend, openRoutes, openScreen, press, requests, signIn } from '#/app/testScreens';

import { CareTeam } from './CareTeam';
import type { CareTeamMember } from './careTeamService';
import { CareTeamSearch } from './CareTeamSearch';

jest.mock('#/platform/clipboard', () => ({ copyText: jest.fn(async () => {}) }));

// The sheet hands the care team its own way back: the navigation kit would keep only what can be stored.
jest.spyOn(console, 'warn').mockImplementation((text) => expect(text).toMatch(/^Non-serializable values/));

const PATH = '/care-team/institutionWithProviderType';
const sent = (name: string) => requests.filter((request) => request.name.startsWith(name));
const arriveAt = (...routes: string[]) => waitFor(() => expect(openRoutes()).toEqual(routes));

async function search(text: string) {
  fireEvent.changeText(await screen.findByTestId('SearchQueryInput'), text);
}

test('a provider joins the team once, is offered at their other place only, and leaves again', async () => {
  await signIn('new@example.com');
  openScreen({ CareTeam, CareTeamSearch });
  await press('AddFirst-medicalOncologist-Button');
  await search('samuel');
  const [main] = await screen.findAllByText('Samuel Adeyemi, MD');
  expect(sent('get /institutions/search')).toHaveLength(1);
  if (main) [main, main].forEach((row) => fireEvent.press(row));
  await arriveAt('CareTeam');
  await screen.findByText(/900 Larkspur Way/);
  expect(sent(`post ${PATH}`).map(({ body }) => body)).toEqual([{ institutionId: 107, providerTypeId: 1 }]);

  await press('AddAnother-medicalOncologist-Button');
  await search('samuel');
  await screen.findByText(/5 Union Street/);
  expect(screen.getAllByText('Samuel Adeyemi, MD')).toHaveLength(1);
  await press('CancelButton');
  await arriveAt('CareTeam');

  await press('RemoveButton-Institution-107');
  await press('RemoveButton-Institution-107');
  await screen.findByTestId('AddFirst-medicalOncologist-Button');
  expect(sent(`delete ${PATH}/107/1`)).toHaveLength(1);
});

test.each([
  ['role', 'patient@example.com', 'Elena Sorensen, NP'],
  ['place', 'rare@example.com', 'Samuel Adeyemi, MD'],
])('a provider who is removed from one %s stays in the other', async (_what, email, name) => {
  await signIn(email);
  openScreen({ CareTeam });
  expect(await screen.findAllByText(name)).toHaveLength(2);
  // What the server has must not put right what the app shows.
  backend.switches.fail({ path: '/care-team', method: 'GET', status: 500, times: Infinity });
  fireEvent.press(screen.getAllByLabelText(`Remove ${name}`)[1]!);
  await waitFor(() => expect(screen.getAllByText(name)).toHaveLength(1));
  backend.switches.reset();
  const { data: team } = await apiClient.get<CareTeamMember[]>('/care-team');
  expect(team.filter((member) => member.name === name)).toHaveLength(1);
});

test('somebody who can’t be saved keeps the search open; somebody who can’t be removed stays, and says so', async () => {
  await signIn('caregiver@example.com');
  openScreen({ CareTeam, CareTeamSearch });
  backend.switches.fail({ path: `${PATH}*`, method: 'DELETE', status: 500, times: 4 });
  backend.switches.fail({ path: PATH, method: 'POST', body: {} });
  await press('RemoveButton-Institution-105');
  await screen.findByText(/^Marcus Feld, MD couldn't be removed/);
  await press('AddFirst-nurse-Button');
  await search('elena');
  await press('Elena Sorensen, NP');
  await screen.findByText(/^Elena Sorensen, NP couldn't be added/);
  await press('Elena Sorensen, NP');
  await arriveAt('CareTeam');
  await screen.findByText('Elena Sorensen, NP');
  screen.getByText('Marcus Feld, MD');
});

test.each([
  [{ isOnboarding: true, isLongitudinalJourney: true }, 'SkipButton', 'PersonalizationLoader', undefined],
  [{ isLongitudinalJourney: true, skipCareTeamGuide: true }, 'IdkButton', 'LongitudinalJourneyLandingPage', 'addCareTeamMembers'],
  [{}, 'IdkButton', 'StaticContent', undefined],
])('the way on without a care team: %j', async (params, button, route, visitedStep) => {
  await signIn('new@example.com');
  openScreen({ CareTeam }, params, ['PersonalizationLoader', 'StaticContent', 'LongitudinalJourneyLandingPage']);
  const way = await screen.findByTestId(button);
  [way, way].forEach((one) => fireEvent.press(one));
  await arriveAt('CareTeam', route);
  expect(sent('post /longitudinal-journey/visitStep').map(({ body }) => body)).toEqual(
    visitedStep ? [{ stepKey: visitedStep }] : [],
  );
});

test('a drafted message is copied for a provider, one who has just been added too', async () => {
  await signIn('staff@example.com');
  const onAnswer = { route: 'AiResponse', screens: { CareTeam, CareTeamSearch }, overlays: <GlobalModal /> } as const;
  renderScreen(<Text>Answer</Text>, onAnswer);
  navigationService.onReady();
  const emailOptions = { toEmail: null, subject: 'Question', body: 'Should I come in?' };
  await executeAction({ type: 'modal', payload: { type: 'shareWithCareTeam', agentName: 'ask', emailOptions } } as never);

  await press('Add provider');
  await arriveAt('AiResponse', 'CareTeam');
  await press('AddFirst-surgicalOncologist-Button');
  await search('marcus');
  await press('Marcus Feld, MD');
  await arriveAt('AiResponse', 'CareTeam');
  const done = await screen.findByTestId('NextButton');
  [done, done].forEach((one) => fireEvent.press(one));
  await arriveAt('AiResponse');

  await press('Marcus Feld, MD');
  await screen.findByText('Choose how to share');
  expect(screen.queryByText('Add provider')).toBeNull();
  await press('Copy');
  await screen.findByText('Message copied to clipboard!');
  expect(copyText).toHaveBeenCalledWith('Marcus Feld, MD\n\nShould I come in?');
  await waitFor(() => expect(screen.queryByText('Share with')).toBeNull());
});

test('a care team that could not be loaded can be asked for again', async () => {
  await signIn('caregiver@example.com');
  backend.switches.fail({ path: '/care-team', status: 500, times: 4 });
  openScreen({ CareTeam });
  // "I don't know my care team yet" would turn into "Done" under the finger.
  expect(screen.queryByTestId('IdkButton')).toBeNull();
  await press('Try Again');
  await screen.findByText('Marcus Feld, MD');
});
