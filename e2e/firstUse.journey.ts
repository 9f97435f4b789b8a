import { journey, type Journey } from './journey';

/** Presses what is written there. */
async function press({ page }: Pick<Journey, 'page'>, ...texts: string[]) {
  for (const text of texts) await page.getByText(text, { exact: true }).filter({ visible: true }).last().click();
}

async function pickDiagnosisDay(walk: Journey) {
  await walk.tap('DateTimePickerButton');
  await walk.page.getByLabel('Date', { exact: true }).fill('2024-05-01');
  await press(walk, 'Confirm', 'Next');
}

async function register(walk: Journey) {
  await walk.tap('EmailRegistrationButton');
  await walk.type('NameInput', 'Mona Lane');
  await walk.type('EmailInput', 'mona@example.com');
  await walk.type('PasswordInput', 'Sample123');
  await walk.tap('BirthDatePicker');
  await walk.page.locator('input[type=date]').fill('1980-03-04');
  await press(walk, 'Confirm');
  await walk.tap('TermsOfServiceCheckbox');
  await walk.tap('SponsoredContentCheckbox');
  await walk.tap('RegisterButton');
}

/** Where only one answer can be given, the press on it leads on. */
async function describeDiagnosis(walk: Journey) {
  await press(walk, 'Next', 'Yes', 'I’d rather not say', 'Stage II', 'Scans', 'Next', 'Surgery', 'Next');
  await press(walk, 'I haven’t seen them yet', 'Worry', 'Next', 'Family');
  await walk.type('TextQuestionInput', 'Green Valley Hospital');
  await press(walk, 'Next');
  await walk.sees('What are you looking forward to?');
  await press(walk, 'Next', 'Submit');
}

async function chooseInterests(walk: Journey) {
  await press(walk, 'Learning more about cancer', 'Next', 'Allow');
}

journey('a patient in treatment: from the first start to Home', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await press(walk, "I'm a patient", 'In treatment', 'Breast cancer', 'Next');
  await pickDiagnosisDay(walk);
  await register(walk);
  await walk.sees('Good to have you here');
  await press(walk, 'Next');
  await describeDiagnosis(walk);
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('a caregiver who knows the diagnosis: from the first start to Home', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await press(walk, "I'm a caregiver", 'Just diagnosed', 'Prostate cancer', 'Next', 'Yes, I know some details');
  await pickDiagnosisDay(walk);
  await register(walk);
  await walk.sees('Good to have you here');
  await press(walk, 'Next');
  await describeDiagnosis(walk);
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('a caregiver who doesn’t, with a cancer found by search', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await press(walk, "I'm a caregiver", 'In treatment');
  await walk.tap('CancerSelectionSearchBar');
  await walk.type('SearchQueryInput', 'thyroid');
  await press(walk, 'Thyroid cancer', 'Next', 'Not yet');
  await register(walk);
  await walk.sees('Good to have you here');
  await press(walk, 'Next');
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('just exploring: from the first start to Home', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await press(walk, "I'm just exploring", 'Waiting for diagnosis', 'Breast cancer', 'Next');
  await register(walk);
  await walk.sees('Good to have you here');
  await press(walk, 'Next');
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('a social sign-in without an account leads to the questions, and ends at Home', async (walk) => {
  await walk.tap('AuthenticationSignInButton');
  await walk.tap('GoogleLoginButton');
  const hostedPage = walk.page.frameLocator('iframe');
  await hostedPage.getByTestId('continue').click();
  await press(walk, "I'm a patient", 'Waiting for diagnosis', 'Breast cancer', 'Next');
  await walk.tap('GoogleRegistrationButton');
  await walk.tap('TermsOfServiceCheckbox');
  await walk.tap('SponsoredContentCheckbox');
  await walk.tap('PrivacyModalContinueButton');
  await hostedPage.getByText('someone@example.com').first().click();
  await walk.sees('zzz');
});
