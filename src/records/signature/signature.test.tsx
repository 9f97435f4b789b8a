import { screen, waitFor } from '@testing-library/react-native';

import { navigationService } from '#/navigation/navigationService';
import { openAlerts } from '#/platform/alerts/local';
import { localEvents } from '#/platform/localEvents';
import { backend, openRoutes, press, requests, signIn } from '#/app/testScreens';

import { arriveAt, currentRoute, hearFromPage, lastWebView, openRecordsPage } from '../testing';
import { createAndNavigateToSignatureRequest } from './createAndNavigateToSignatureRequest';
import { navigateToSignatureRequest } from './signatureRequests';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));

const leave = { type: 'navigate', payload: { routeName: 'FinalizeQuestionnaire' } } as const;
const statuses = () =>
  requests.filter(({ name }) => name.startsWith('put /authorization-forms/')).map(({ name, body }) => [name, body]);

beforeEach(async () => {
  openAlerts.length = 0;
  await signIn();
  openRecordsPage('Records');
});

test.each([
  ['signature-success', 'The form was successfully signed and submitted!'],
  ['signature-canceled', undefined],
  ['signature-error', 'An error occurred signing the form. Please try again.'],
])('"%s" is stored and leads back', async (status, message) => {
  await createAndNavigateToSignatureRequest('a/b?c', { formValues: { first_name: 'Grace' } });
  await arriveAt('SignatureRequest');
  expect(requests).toContainEqual({ name: 'post /authorization-forms/a%2Fb%3Fc', body: { first_name: 'Grace' } });
  await hearFromPage('signature-success', 'https://elsewhere.example.com');
  await hearFromPage('signature-windowClose');
  await hearFromPage(status);
  await hearFromPage(status);
  await arriveAt('Records');
  await waitFor(() => expect(statuses()).toHaveLength(3));
  expect(statuses().map(([, body]) => body)).toEqual(
    ['signature-windowClose', status, status].map((signatureStatus) => ({ signatureStatus })),
  );
  expect(openRoutes()).toEqual(['Records']);
  expect(openAlerts.map(({ title }) => title)).toEqual(message ? [message] : []);
});

test('a form that can’t be created leaves the person where they are, with a message', async () => {
  backend.switches.fail({ path: '/authorization-forms/blankForm', status: 400, times: 4 });
  await createAndNavigateToSignatureRequest('blankForm');
  expect(openAlerts).toMatchObject([{ title: 'An error occurred' }]);
  expect(currentRoute()).toBe('Records');
});

test('in the journey a signature leads on, and out of it when the journey gives no answer; never back to the form', async () => {
  const request = { formName: 'invitae', authorizationFormId: 1, token: 'a', signatureId: 'b', successAction: leave };
  backend.switches.fail({ path: '/longitudinal-journey/visitStep', status: 500, times: 4 });
  await navigateToSignatureRequest({ ...request, isLongitudinalJourney: true, stepKey: 'genomicTestingFlow' });
  await arriveAt('SignatureRequest');
  await hearFromPage('signature-success');
  await arriveAt('PersonalizationLoader');
  navigationService.navigationRef.goBack();
  await arriveAt('Records');
});

test('a form opened by a link can be closed whatever becomes of it', async () => {
  screen.unmount();
  backend.switches.fail({ path: '/authorization-forms/blankForm', status: 400, times: 4 });
  openRecordsPage('SignForm', { formName: 'blankForm', cancelAction: leave });
  await press('Try Again');
  await waitFor(() => expect(lastWebView()?.source).toEqual({ uri: expect.stringContaining('/hello-sign/signature?token=') }));
  await hearFromPage('something-new');
  expect(localEvents.events.at(-1)).toMatchObject({ name: 'Received' });
  await press('CancelButton');
  await arriveAt('FinalizeQuestionnaire');
});
