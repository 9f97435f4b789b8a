import { screen, waitFor } from '@testing-library/react-native';

import { cleanupQueryClient, queryClient } from '#/base/queries/queryClient';
import { backend, openScreen, press, requests, signIn } from '#/app/testScreens';
import { userDataService } from '#/user/userDataService';

import { MedicalRecordCallToAction } from '../MedicalRecordCallToAction';
import { arriveAt, openRecordsPage } from '../testing';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));

const visits = () => requests.filter(({ name }) => name.endsWith('/pageVisit')).map(({ body }) => body);

test.each([
  ['new@example.com', 'All your records in one place', 'authorization'],
  ['caregiver@example.com', 'Your medical records are being retrieved and processed', 'processing'],
  ['patient@example.com', 'Blood count', 'summary'],
])('%s sees how far the records are', async (email, text, pageName) => {
  await signIn(email);
  openRecordsPage('Records');
  await screen.findByText(text);
  await waitFor(() => expect(visits()).toEqual([{ controllerName: 'medical-records', pageName }]));
});

test('the card above the summary comes together with it, or at the next visit', async () => {
  await signIn();
  const path = '/modals/medicalRecordSummaryCta';
  backend.switches.fail({ path, delayMilliseconds: 1200 });
  openRecordsPage('MedicalRecordSummary');
  await screen.findByText('Blood count');
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(screen.queryByText('Have questions?')).toBeNull();
  screen.unmount();

  await cleanupQueryClient();
  backend.switches.fail({ path, delayMilliseconds: 200 });
  openRecordsPage('MedicalRecordSummary');
  await screen.findByText('Blood count');
  screen.getByText('Have questions?');
});

test('records that were read without a summary can be had by mail', async () => {
  await signIn();
  backend.switches.fail({ path: '/users/medicalRecordSummary', body: { data: null }, times: 9 });
  openRecordsPage('Records');
  await press('Email records to me');
  await waitFor(() =>
    expect(requests).toContainEqual({
      name: 'post /actionable-events',
      body: { eventName: 'requestMedicalRecordsViaEmail', eventData: {}, skipQueue: false },
    }),
  );
});

test('without a connection the stored profile tells which page to show', async () => {
  await signIn('caregiver@example.com');
  await userDataService.getUserProfile();
  backend.switches.fail({ path: '/*', status: 0, times: 99 });
  openRecordsPage('Records');
  await screen.findByText('Your medical records are being retrieved and processed');
});

test('an invitation that was put away stays away', async () => {
  await signIn('staff@example.com');
  await userDataService.getUserProfile();
  const Trials = () => <MedicalRecordCallToAction ctaKey="trials" message="Connect your records" />;
  openScreen({ ClinicalTrials: Trials }, undefined, ['MedicalRecordOptionSelect']);
  await press('Connect your records');
  await arriveAt('MedicalRecordOptionSelect');
  screen.unmount();

  openScreen({ ClinicalTrials: Trials });
  await press('MedicalRecordCallToAction-trials-Dismiss');
  expect(screen.queryByText('Connect your records')).toBeNull();
  screen.unmount();
  openScreen({ ClinicalTrials: Trials });
  expect(screen.queryByText('Connect your records')).toBeNull();
});
