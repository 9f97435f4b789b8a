import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { appStatusService } from '#/base/appStatusService';
import { refetchQueries } from '#/base/queries/queryClient';
import { backend, openRoutes, openScreen, press, requests, signIn } from '#/app/testScreens';

import { Plan } from '../plan/Plan';
import { NewTreatmentOptions } from './NewTreatmentOptions';

const places = ['Treatment', 'StaticContent', 'Profile'] as const;
const openPath = () => openScreen({ YourTreatmentPath: Plan, NewTreatmentOptions }, undefined, [...places]);

test('the path is asked for once; on the first visit its first card is open, and what was loaded stays', async () => {
  await signIn('path@example.com');
  openPath();
  await screen.findByText('Radiation therapy');
  expect(requests.filter(({ name }) => name === 'get /treatment-path')).toHaveLength(1);
  expect(screen.queryByText('How to get a second opinion')).toBeNull();

  backend.switches.fail({ path: '/treatment-path', status: 403, times: 9 });
  await act(() => refetchQueries(['treatmentPath']));
  expect(screen.getByText('Radiation therapy')).toBeOnTheScreen();

  await press('Medicines before surgery');
  await screen.findByText('Preferred Regimens');
  expect(appStatusService.getVisitedPages()).toContain('YourTreatmentPath');
  expect(screen.queryByText('Other Recommended Regimens')).toBeNull();
  await press('See More');
  expect(screen.getByText('Other Recommended Regimens')).toBeOnTheScreen();
  await press('Watchful waiting');
  await waitFor(() => expect(openRoutes()).toEqual(['YourTreatmentPath', 'NewTreatmentOptions', 'Treatment']));
});

test('a link with an action runs it', async () => {
  await signIn('path@example.com');
  openPath();
  const [, , last] = await screen.findAllByTestId('TreatmentStepHeader');
  if (last) fireEvent.press(last);
  await press('How to get a second opinion');
  await waitFor(() => expect(openRoutes()).toEqual(['YourTreatmentPath', 'StaticContent']));
});

test.each([
  ['new@example.com', 'Navigate your own personal treatment path & medical records all in one place.'],
  ['rare@example.com', 'We’re still working on this'],
])('%s finds something else in place of a path', async (email, text) => {
  await signIn(email);
  openPath();
  await screen.findByText(text);
});
