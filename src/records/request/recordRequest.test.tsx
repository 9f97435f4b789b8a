import { StackActions } from '@react-navigation/native';
import { fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';

import { UserStorage } from '#/base/storage/userStorage';
import { navigationService } from '#/navigation/navigationService';
import { openAlerts, pressAlertButton } from '#/platform/alerts/local';
import { backend, openRoutes, press, requests, signIn } from '#/app/testScreens';
import { userDataService } from '#/user/userDataService';

import { useSelectedInstitutionsContextProviderValue } from '../selectedInstitutions';
import { arriveAt, currentRoute, hearFromPage, lastWebView, openRecordsPage, type } from '../testing';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));

const basicInfo = { firstName: 'joseph', lastName: 'Reed', maidenOrOtherName: '', birthDate: '02/03/1949', ssn: '7391' };
const address = { street1: '1 Elm Street', city: 'Boise', state: 'ID', zip: '83702', country: 'USA' };
const clinic = { number: 1, entityType: 'institution', name: 'Cedar Clinic', address: '2 Oak Road' } as const;

const sent = (method: string) => requests.filter(({ name }) => name.startsWith(method));

const { result } = renderHook(useSelectedInstitutionsContextProviderValue);
const selection = result.current;

beforeEach(selection.clearInstitutions);

test('a caregiver’s request, canceled at the signature, still has all that was entered', async () => {
  await signIn('caregiver@example.com');
  openRecordsPage('BasicInfo');
  await press('NextButton');
  for (const message of ['First name is required', 'Birth date is required']) await screen.findByText(message);
  await type('FirstNameInput', 'joseph');
  await type('LastNameInput', 'Reed');
  await type('SSNInput', '7391');
  await press('BirthDatePicker');
  fireEvent(screen.getByLabelText('Date'), 'change', { target: { value: '1949-02-03' } });
  await press('Confirm');
  await waitFor(() => expect(screen.queryByText('Birth date is required')).toBeNull());
  await press('NextButton');

  await arriveAt('AddressSearch');
  await type('SearchQueryInput', '12 larkspur');
  await press('12 Larkspur Way');
  await arriveAt('Address');
  await press('NextButton');

  await arriveAt('Institution');
  await type('SearchQueryInput', 'riverbend');
  await press('Riverbend Cancer Center');
  await screen.findByText(/You may add up to a total of three/);
  await press('NextButton');
  await arriveAt('PreHellosign');
  screen.getByText(/request from Riverbend Cancer Center, sign the HIPAA/);
  const [signature] = sent('post /hello-sign');
  expect(signature?.body).toMatchObject({
    custom_fields: { full_name: 'Joseph Reed', address: '12 Larkspur Way, Denver, CO 80203, USA' },
  });
  // The caregiver's own profile stays theirs.
  expect(sent('put /users/')).toEqual([]);

  await press('NextButton');
  await arriveAt('SignatureWebView');
  await hearFromPage('signature-success', 'https://portal.example.com');
  await hearFromPage('signature-canceled');
  await hearFromPage('signature-canceled');
  await arriveAt('BasicInfo');
  expect(openRoutes()).toEqual(['BasicInfo']);
  expect(screen.getByTestId('SSNInput')).toHaveProp('value', '7391');
  await press('NextButton');
  await arriveAt('Address');
  await press('NextButton');
  await arriveAt('Institution');
  await screen.findByText('Riverbend Cancer Center');
});

test('a form that can’t be prepared can be asked for again, and its signature makes the request', async () => {
  await signIn('new@example.com');
  backend.switches.fail({ path: '/hello-sign/signature', method: 'POST', body: { data: {} } });
  selection.addInstitution(clinic);
  openRecordsPage('Institution', { basicInfo, address });
  await press('NextButton');
  await waitFor(() => expect(openAlerts).toHaveLength(1));
  pressAlertButton('OK');
  expect(currentRoute()).toBe('Institution');
  await press('NextButton');
  await arriveAt('PreHellosign');
  await press('NextButton');
  await arriveAt('SignatureWebView');
  await hearFromPage('signature-success');
  await hearFromPage('signature-success');
  await arriveAt('NotificationsPermissionsRequest');
  await waitFor(() => expect(sent('put /authorization-forms/medicalRecordAuthorization/status')).toHaveLength(2));
  screen.unmount();

  openRecordsPage('Records');
  await screen.findByText('Your medical records are being retrieved and processed');
});

test('who began with the providers for MyChart keeps what was filled in since, and the choice while the form is prepared', async () => {
  await signIn('caregiver@example.com');
  await UserStorage.setUserString('lastSubmittedMedicalAddress', JSON.stringify(address));
  selection.addInstitution(clinic);
  openRecordsPage('MedicalRecordOptionSelect');
  await press('LoginToMyChartButton');
  await arriveAt('Institution');
  await press('NextButton');
  await press('AuthorizeZorvaneButton');
  await arriveAt('BasicInfo');
  await type('FirstNameInput', 'Joseph');
  await type('LastNameInput', 'Reed');
  await type('SSNInput', '7391');
  await press('BirthDatePicker');
  fireEvent(screen.getByLabelText('Date'), 'change', { target: { value: '1949-02-03' } });
  await press('Confirm');
  await press('NextButton');
  await arriveAt('Address');
  await press('NextButton');
  await arriveAt('Institution');

  backend.switches.fail({ path: '/hello-sign/signature', method: 'POST', delayMilliseconds: 300 });
  await press('NextButton');
  await waitFor(() => expect(screen.getAllByTestId('NextButton').at(-1)).toBeDisabled());
  await press('RemoveButton-Institution-1');
  await arriveAt('PreHellosign');
  expect(selection.selection.get()).toMatchObject([clinic]);
  await press('NextButton');
  await arriveAt('SignatureWebView');
  await hearFromPage('signature-canceled');
  await arriveAt('BasicInfo');
  expect(screen.getByTestId('SSNInput')).toHaveProp('value', '7391');
});

test('who leaves while their request is prepared is told, and goes on from where they are by then', async () => {
  await signIn('new@example.com');
  selection.addInstitution(clinic);
  openRecordsPage('Records');
  navigationService.navigationRef.navigate('Institution', { basicInfo, address });
  backend.switches.fail({ path: '/hello-sign/signature', method: 'POST', delayMilliseconds: 300 });
  await press('NextButton');
  await press('BackButton');
  await screen.findByText('Your form is ready to sign.');
  expect(currentRoute()).toBe('Records');
  await press('Continue');
  await arriveAt('PreHellosign');
  screen.getByText(/request from Cedar Clinic, sign the HIPAA/);
});

test('a link can’t pass off another site as the page that is signed on', async () => {
  await signIn();
  openRecordsPage('SignatureWebView', { url: 'https://sign.example.com/hello-sign/signature' });
  await screen.findByText('There was an error loading this webpage.');
  expect(lastWebView()).toBeUndefined();
});

test('a further request begins without providers, and keeps those chosen since when a name is corrected', async () => {
  await signIn('patient@example.com');
  await userDataService.getUserProfile();
  await UserStorage.setUserString('lastSubmittedMedicalAddress', JSON.stringify(address));
  selection.addInstitution(clinic);
  openRecordsPage('BasicInfo', { clearInstitutions: true });
  await waitFor(() => expect(screen.getByTestId('FirstNameInput')).toHaveProp('value', 'Grace'));
  await type('SSNInput', '1234');
  await press('NextButton');
  await arriveAt('Address');
  await press('NextButton');
  await arriveAt('Institution');
  expect(screen.queryByText('Cedar Clinic')).toBeNull();

  await type('SearchQueryInput', 'Old Mill Practice');
  await press('AddCustomInstitutionButton');
  await arriveAt('EditMedicalInstitution');
  await type('AddressStreet1Input', '4 Mill Road');
  await type('AddressCityInput', 'Salem');
  await type('AddressZipInput', '97301');
  await press('NextButton');
  // The picker can't take the focus: without its message, nothing would tell why the button does nothing.
  await screen.findByText('State is required');
  await press('StatePicker');
  await press('Oregon');
  await waitFor(() => expect(screen.queryByText('State is required')).toBeNull());
  await press('NextButton');
  await arriveAt('Institution');
  await screen.findByText('Old Mill Practice');

  navigationService.navigationRef.dispatch(StackActions.popTo('BasicInfo', undefined, { merge: true }));
  await arriveAt('BasicInfo');
  await press('NextButton');
  await arriveAt('Address');
  await press('NextButton');
  await arriveAt('Institution');
  await screen.findByText('Old Mill Practice');
});
