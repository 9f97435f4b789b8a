import { fireEvent, screen, waitFor, within } from '@testing-library/react-native';

import { BaseInterfaceComponent } from '#/content/elements/BaseInterfaceComponent';
import type { InterfaceElement } from '#/content/elements/interfaceElement';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { localEvents } from '#/platform/localEvents';
import { backend, openScreen, press, signIn } from '#/app/testScreens';

import { JourneyTrackerNavItem } from './JourneyTrackerNavItem';

const toSaved = { type: 'navigate', payload: { routeName: 'Saved' } };

const steps = [
  { key: 'intro', action: toSaved },
  { key: 'scan', name: 'Last scan', action: toSaved },
  { key: 'biopsy', name: 'Biopsy' },
  { key: 'stage', name: 'Stage' },
  { key: 'plan', name: 'Plan' },
];
const section = (key: string, more = {}) => ({ key, name: key, progress: 40, outdated: false, steps, ...more });

/** Draws what a server has put on a page, for somebody whose journey stands as given. */
async function draw(tracker: { type: string; props?: object }, progress: number, ...sequence: object[]) {
  await signIn();
  const answer = { body: { result: { value: { progress, sequence } } }, times: 5 };
  backend.switches.fail({ path: '/longitudinal-journey/state', ...answer });
  backend.switches.fail({ path: '/longitudinal-journey/restart', ...answer });
  const element: InterfaceElement = { type: 'journeyTracker', journeyTrackerByType: tracker, surfaceWrapper: true };
  openScreen({ News: () => <BaseInterfaceComponent element={element} /> }, undefined, ['Saved']);
  await waitFor(() => expect(screen.queryByTestId('JourneyTrackerSkeletonState')).toBeNull());
}

const forKey = (sectionKey: string) => ({ type: 'journeyTrackerForKey', props: { sectionKey } });
const FOR_PAGE = { type: 'journeyTrackerForNonProfile', props: { collapsable: true } };
const FOR_PROFILE = { type: 'journeyTrackerForProfile' };

test('on a page about something else: the next three steps, which can be put away', async () => {
  await draw(FOR_PAGE, 40, section('clinicalDetails'));
  expect(screen.getByText('Your profile is 40% complete!')).toBeOnTheScreen();
  expect(screen.getByText('Stage')).toBeOnTheScreen();
  expect(screen.queryByText('Plan')).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Next steps', expanded: true }));
  expect(screen.queryByText('Stage')).toBeNull();
  await press('Complete profile');
  await screen.findByText('Saved');
  expect(longitudinalJourneyService.getEntryPoint()).toMatchObject({ name: 'News' });
});

test('on the profile: a way into every section, also when all is done', async () => {
  const personalInfo = section('personalInfo', {
    progress: 100,
    steps: [],
    subtext: 'Who you are',
    navToModuleAction: toSaved,
  });
  await draw(FOR_PROFILE, 100, personalInfo, section('clinicalDetails'));
  expect(screen.queryByText('Complete profile')).toBeNull();
  expect(screen.getByText('Last scan, biopsy, stage, plan')).toBeOnTheScreen();
  expect(within(screen.getByTestId('JourneyTrackerNavItem-clinicalDetails')).getByText('40%')).toBeOnTheScreen();
  await press('Who you are');
  await screen.findByText('Saved');
});

test.each([
  [
    'a section',
    section('clinicalDetails', { completionTextInsert: 'Clinical details are' }),
    'Clinical details are 40% complete!',
  ],
  ['one without words', section('clinicalDetails'), 'Data is 40% complete!'],
  [
    'an outdated one',
    section('clinicalDetails', { outdated: true, outdatedTextInsert: 'scans are' }),
    'Your scans are outdated!',
  ],
  ['an outdated one without words', section('clinicalDetails', { outdated: true }), 'Your data is outdated!'],
])('names %s', async (_what, clinicalDetails, title) => {
  await draw(forKey('clinicalDetails'), 10, clinicalDetails);
  expect(screen.getByText(title)).toBeOnTheScreen();
  expect(screen.getByText('Plan')).toBeOnTheScreen();
});

test.each([
  ['for a complete profile', FOR_PAGE, 100, 0],
  ['for a complete section', forKey('personalInfo'), 10, 0],
  ['for a section that is not there', forKey('medicationDetails'), 10, 1],
  ['for a section without a page', forKey('other'), 10, 1],
  ['of an unknown kind', { type: 'journeyTrackerForCats' }, 10, 1],
])('there is no tracker %s', async (_why, tracker, progress, reports) => {
  await draw(tracker, progress, section('personalInfo', { progress: 100 }), section('other'));
  expect(screen.queryByTestId('JourneyTracker')).toBeNull();
  expect(localEvents.errors).toHaveLength(reports);
});

test.each([
  [0, true],
  [65, true],
  [100, false],
  [-1, false],
  [undefined, false],
])('a row at %s percent tells it: %s', (percentage, isTold) => {
  openScreen({ News: () => <JourneyTrackerNavItem text="Scans" percentage={percentage} status="complete" /> });
  expect(screen.queryByText(`${percentage}%`) !== null).toBe(isTold);
});
