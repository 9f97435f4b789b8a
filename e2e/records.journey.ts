import assert from 'node:assert/strict';

import { journey, type Journey } from './journey';
import { watchForSecrets } from './secrets';

const ssnDigits = '7391';

/** From the first page to the choice of providers. */
async function enterPatient({ page, tap, type, press, seesPart, isAccessible }: Journey) {
  await seesPart('BasicInfo');
  await isAccessible();
  await type('FirstNameInput', 'Joseph');
  await type('LastNameInput', 'Reed');
  await tap('BirthDatePicker');
  await page.getByLabel('Date', { exact: true }).fill('1949-02-03');
  await press('Confirm');
  await type('SSNInput', ssnDigits);
  await tap('NextButton');

  await seesPart('AddressSearch');
  await type('SearchQueryInput', '12 larkspur');
  await press('12 Larkspur Way');
  await seesPart('Address');
  await isAccessible();
  await tap('NextButton');
  await seesPart('Institution');
}

journey('medical records, from the tab that offers them to their summary', async (app) => {
  const { page, tap, type, press, sees, seesPart, signIn, isAccessible, demo } = app;
  const signingPage = page.frameLocator('iframe').last();

  const expectNoSecrets = watchForSecrets(app);
  await signIn('new@example.com');
  await demo('flags', { 'mood-tracker-modal': false });
  await page.reload();
  await press('Treatment');
  await sees('All your records in one place');
  await isAccessible();
  await press('Get my records');
  await enterPatient(app);

  await type('SearchQueryInput', 'okoye');
  // A second tap means the same provider.
  await page.getByText('Marianne Okoye, MD').filter({ visible: true }).last().dblclick();
  await sees('You may add up to a total of three');
  await type('SearchQueryInput', 'Old Mill Practice');
  await tap('AddCustomInstitutionButton');
  await type('AddressStreet1Input', '4 Mill Road');
  await type('AddressCityInput', 'Salem');
  await type('AddressZipInput', '97301');
  await tap('StatePicker');
  await press('Oregon');
  await tap('NextButton');
  await sees('Old Mill Practice');
  await isAccessible();
  await tap('NextButton');

  await sees('To complete the medical record request from Old Mill Practice and Marianne Okoye, MD');
  await tap('NextButton');
  await signingPage.getByTestId('cancel').click();
  await seesPart('BasicInfo');
  assert.equal(await page.getByTestId('SSNInput').inputValue(), ssnDigits);
  await tap('NextButton');
  await seesPart('Address');
  await tap('NextButton');
  await sees('Old Mill Practice');
  await tap('NextButton');
  await seesPart('PreHellosign');
  await tap('NextButton');
  await signingPage.getByTestId('signature').fill('Joseph Reed');
  await signingPage.getByTestId('sign').click();
  await press('Not now, maybe later');
  await expectNoSecrets(ssnDigits);

  await page.goto(app.origin);
  await press('Treatment');
  await sees('Your medical records are being retrieved and processed');
  await isAccessible();
  await demo('medical-records', { email: 'new@example.com' });
  await page.reload();
  await press('Treatment');
  await press('Blood count');
  await sees('Neutrophils');
  await isAccessible();
});

journey('medical records through the patient portal of a hospital, which can’t answer for the backend', async (app) => {
  const { page, tap, press, sees, seesPart, signIn, isAccessible, demo } = app;
  const portal = page.frameLocator('iframe').last();
  const enterCode = async () => {
    await portal.getByTestId('code').fill('123456');
    await portal.getByTestId('continue').click();
  };

  await signIn('staff@example.com');
  await demo('flags', { 'enable-epic-mychart-authorization': true });
  await page.reload();
  await press('Treatment');
  await press('Get my records');
  await sees('How do you prefer to connect your medical records?');
  await isAccessible();
  await tap('LoginToMyChartButton');
  await tap('PortalPicker');
  await isAccessible();
  await press('Cedar Hill Hospital');
  await tap('ContinueButton');
  await tap('ConfirmationModalConfirm');

  await enterCode();
  await portal.getByText('Claim that it has worked').click();
  await portal.getByTestId('deny').click();
  await sees('Access denied');
  await isAccessible();
  await press('Try Again');
  await enterCode();
  await portal.getByTestId('allow').click();
  await sees('Records synced');
  await press('Continue');
  await press('Treatment');
  await sees('Your medical records are being retrieved and processed');
  await seesPart('MedicalRecordsPendingPage');
});
