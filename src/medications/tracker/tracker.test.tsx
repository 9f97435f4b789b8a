import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { queryClient } from '#/base/queries/queryClient';
import { setTimeZone } from '#/base/testing';
import { backend, openRoutes, press, requests, signIn } from '#/app/testScreens';
import { navigationService } from '#/navigation/navigationService';
import { changeLocalAppState } from '#/platform/appState/local';

import { openMedicationPage } from '../testing';
import type { MedicationDose } from '../userMedication';

const sent = (name: RegExp) => requests.filter((request) => name.test(request.name));
const TAKE = /^post \/user-medications\/\d+\/doses$/;

const loadedLog = () => waitFor(() => expect(screen.getAllByTestId('DoseOptions').length).toBeGreaterThan(0));

// What a test leaves under way would meet the failures that are meant for the next one.
afterEach(() => setTimeZone());
afterEach(() => waitFor(() => expect(queryClient.isFetching()).toBe(0)));

async function openTracker(email?: string) {
  await signIn(email);
  openMedicationPage('Medications');
}

test('a dose is taken once however often people tap, and what tells of it is read once', async () => {
  await openTracker();
  await loadedLog();
  requests.length = 0;
  fireEvent.press(await screen.findByLabelText('Take Levothyroxine'));
  const take = await screen.findByTestId('TakeMedicationButton');
  fireEvent.press(take);
  fireEvent.press(take);
  expect(await screen.findByText('Levothyroxine was logged as taken')).toBeOnTheScreen();
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  expect(sent(TAKE)).toHaveLength(1);
  expect(sent(TAKE)[0]?.body).toEqual({ taken_at: expect.any(Date) });
  for (const path of ['user-medications', 'user-treatments', 'doses']) {
    expect(sent(new RegExp(`^get /${path}$`))).toHaveLength(1);
  }
});

test('a dose that is logged below another page doesn’t wait there to be logged again', async () => {
  await openTracker();
  await loadedLog();
  fireEvent.press(await screen.findByLabelText('Take Levothyroxine'));
  backend.switches.fail({ path: '/user-medications/*', method: 'POST', delayMilliseconds: 1000 });
  await press('TakeMedicationButton');
  act(() => navigationService.navigationRef.navigate('SkipMedication'));
  expect(await screen.findByText('Levothyroxine was logged as taken')).toBeOnTheScreen();
  await waitFor(() => expect(openRoutes()).toEqual(['Medications', 'SkipMedication']));
});

test('what the server has not stored is not reported as taken', async () => {
  await openTracker();
  await loadedLog();
  fireEvent.press(await screen.findByLabelText('Take Levothyroxine'));
  backend.switches.fail({ path: '/user-medications/*', method: 'POST', status: 500, times: 4 });
  await press('TakeMedicationButton');
  expect(await screen.findByText('Sorry, there was an error recording a dose of the medication')).toBeOnTheScreen();
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  expect(screen.queryByText('Levothyroxine was logged as taken')).toBeNull();
});

test('a dose whose answer is lost is in the log once, also when people have to try again', async () => {
  await openTracker();
  await loadedLog();
  const count = screen.getAllByLabelText(/^Options for Levothyroxine/).length;
  const isLost = { path: '/user-medications/*', method: 'POST', status: 504, isCarriedOut: true };
  backend.switches.fail(isLost);
  fireEvent.press(await screen.findByLabelText('Take Levothyroxine'));
  await press('TakeMedicationButton');
  expect(await screen.findByText('Levothyroxine was logged as taken')).toBeOnTheScreen();
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  expect(screen.getAllByLabelText(/^Options for Levothyroxine/)).toHaveLength(count + 1);

  backend.switches.fail(isLost);
  backend.switches.fail({ path: '/doses', status: 500, times: 8 });
  fireEvent.press(screen.getByLabelText('Take Levothyroxine'));
  await press('TakeMedicationButton');
  expect(await screen.findByText('Sorry, there was an error recording a dose of the medication')).toBeOnTheScreen();
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  fireEvent.press(screen.getByLabelText('Take Levothyroxine'));
  await press('TakeMedicationButton');
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  expect(screen.getAllByLabelText(/^Options for Levothyroxine/)).toHaveLength(count + 2);
  expect(sent(TAKE)).toHaveLength(2);
});

test('who skips a dose while it is still being logged as taken finds it in the log once, as skipped', async () => {
  await openTracker();
  await loadedLog();
  const count = screen.getAllByLabelText(/^Options for Levothyroxine/).length;
  backend.switches.fail({ path: '/user-medications/*', method: 'POST', delayMilliseconds: 1000 });
  fireEvent.press(await screen.findByLabelText('Take Levothyroxine'));
  await press('TakeMedicationButton');
  fireEvent.press(await screen.findByLabelText('Close'));
  fireEvent.press(await screen.findByLabelText('Skip Levothyroxine'));
  await press('Other reasons');
  expect(await screen.findByText('Levothyroxine was logged as skipped')).toBeOnTheScreen();
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  expect(screen.getAllByLabelText(/^Options for Levothyroxine/)).toHaveLength(count + 1);
  expect(sent(/^(post|put) .*doses/).map(({ name }) => name.replace(/\d+/, '1'))).toEqual([
    'post /user-medications/1/doses',
    'put /doses/1/skip',
  ]);
});

test('a medicine of a regimen that was logged twice in a minute changes as one, also without the regimen’s members', async () => {
  await signIn();
  const { data: treatments } = await apiClient.get('/user-treatments');
  const { id: user_treatment_id, UserMedications } = treatments.data[0];
  const path = `/user-medications/${UserMedications[0].id}/doses`;
  for (const taken_at of [new Date(), new Date()]) await apiClient.post(path, { taken_at, user_treatment_id });
  const { data: log } = await apiClient.get('/doses');
  const twice = log.data.slice(0, 2).map((dose: MedicationDose) => ({ ...dose, userMedications: undefined }));
  backend.switches.fail({ path: '/doses', body: { data: twice } });

  openMedicationPage('Medications');
  fireEvent.press(await screen.findByLabelText(/^Options for CMF/));
  await press('DoseOptionsSkip');
  await press('Other reasons');
  expect(await screen.findByText('CMF was logged as skipped')).toBeOnTheScreen();
  const { data: changed } = await apiClient.get('/doses');
  expect(changed.data.slice(0, 2)).toEqual([expect.objectContaining({ status: 'skipped' }), expect.objectContaining({ status: 'skipped' })]);
});

test('the log follows the phone into another zone', async () => {
  const day = new Date().toISOString().slice(0, 10);
  const dose = { id: 1, user_medication_id: 1, name: 'Aspirin', status: 'taken', taken_at: `${day}T15:00:00Z` };
  backend.switches.fail({ path: '/doses', body: { data: [dose] }, times: 9 });
  setTimeZone('America/New_York');
  await openTracker();
  expect(await screen.findByLabelText(/^Options for Aspirin, 1[01]:00 AM/)).toBeOnTheScreen();
  setTimeZone('Asia/Tokyo');
  act(() => changeLocalAppState('active'));
  expect(await screen.findByLabelText('Options for Aspirin, 12:00 AM')).toBeOnTheScreen();
});

test('of a regimen some are taken and one is skipped; the log tells them apart and lets people correct them', async () => {
  await openTracker();
  await loadedLog();
  const before = screen.getAllByTestId('DoseOptions').length;

  fireEvent.press(await screen.findByLabelText('Take CMF'));
  expect(await screen.findByTestId('TakeMedicationButton')).toBeDisabled();
  fireEvent.press(screen.getByLabelText('Cyclophosphamide'));
  fireEvent.press(screen.getByLabelText('Methotrexate'));
  await press('TakeMedicationButton');
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));

  fireEvent.press(await screen.findByLabelText('Skip CMF'));
  fireEvent.press(await screen.findByLabelText('Fluorouracil'));
  await press('Other reasons');
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  expect(sent(/doses\/skip$/)[0]?.body).toMatchObject({ reason: 'Other reasons', user_treatment_id: expect.any(Number) });
  await waitFor(() => expect(screen.getAllByTestId('DoseOptions').length).toBeGreaterThan(before));

  // One menu for one entry, though both are of one regimen and one minute.
  const [newest] = screen.getAllByLabelText(/^Options for CMF/);
  if (newest) fireEvent.press(newest);
  expect(await screen.findAllByTestId('DoseOptionsDelete')).toHaveLength(1);
  await press('DoseOptionsTake');
  expect(await screen.findByRole('checkbox', { name: 'Fluorouracil', checked: true })).toBeOnTheScreen();
  fireEvent.press(screen.getByLabelText('Fluorouracil'));
  fireEvent.press(screen.getByLabelText('Methotrexate'));
  await press('TakeMedicationButton');
  await waitFor(() => expect(sent(/^delete \/doses\/\d+$/)).toHaveLength(1));
  await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
});

test('a log that can’t be read hides neither the medicines nor itself for good', async () => {
  backend.switches.fail({ path: '/doses', status: 500, times: 4 });
  await openTracker();
  expect(await screen.findByText('Levothyroxine')).toBeOnTheScreen();
  await press('ErrorViewButton');
  await loadedLog();
});

test('without its lists the tracker says so, and somebody new is shown the way', async () => {
  backend.switches.fail({ path: '/user-medications', status: 500, times: 4 });
  await openTracker('new@example.com');
  await press('Try Again');
  expect(await screen.findByText('Track your medications')).toBeOnTheScreen();
});
