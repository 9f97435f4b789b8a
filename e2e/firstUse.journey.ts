import { journey, type Journey } from './journey';

async function pickDiagnosisDay(walk: Journey) {
  await walk.tap('DateTimePickerButton');
  await walk.page.getByLabel('Date', { exact: true }).fill('2024-05-01');
  await walk.press('Confirm', 'Next');
}

async function pickBirthday(walk: Journey) {
  await walk.tap('BirthDatePicker');
  await walk.page.locator('input[type=date]').fill('1980-03-04');
  await walk.press('Confirm');
}

async function register(walk: Journey) {
  await walk.tap('EmailRegistrationButton');
  await walk.type('NameInput', 'Mona Lane');
  await walk.type('EmailInput', 'mona@example.com');
  await walk.type('PasswordInput', 'Sample123');
  await pickBirthday(walk);
  await walk.tap('TermsOfServiceCheckbox');
  await walk.tap('SponsoredContentCheckbox');
  await walk.tap('RegisterButton');
}

async function readWelcome(walk: Journey) {
  await walk.sees('Good to have you here');
  await walk.isAccessible();
  await walk.press('Next');
}

/** Where only one answer can be given, the press on it leads on. */
async function describeDiagnosis(walk: Journey) {
  await walk.press('Next', 'Yes', 'I’d rather not say', 'Stage II', 'Scans', 'Next', 'Surgery', 'Next');
  await walk.press('I haven’t seen them yet', 'Worry', 'Next', 'Family');
  await walk.type('TextQuestionInput', 'Green Valley Hospital');
  await walk.press('Next');
  await walk.sees('What are you looking forward to?');
  await walk.press('Next', 'Submit');
}

async function chooseInterests(walk: Journey) {
  await walk.press('Learning more about cancer');
  await walk.isAccessible();
  await walk.press('Next', 'Allow');
}

journey('a patient in treatment: from the first start to Home, and out by the profile', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await walk.sees('Tell us a little about yourself');
  await walk.isAccessible();
  await walk.press("I'm a patient", 'In treatment');
  await walk.sees('Common Cancers:');
  await walk.isAccessible();
  await walk.press('Breast cancer', 'Next');
  await pickDiagnosisDay(walk);
  await register(walk);
  await readWelcome(walk);
  await describeDiagnosis(walk);
  await chooseInterests(walk);
  await walk.sees('Add your care team');
  await walk.isAccessible();
  await walk.press('Skip');
  await walk.sees('Hi, Mona');

  await walk.sees('You have unread notifications. Tap to read.');
  await walk.press('OK');
  await walk.tap('ProfileIcon');
  await walk.sees('Sign out');
  await walk.isAccessible();
  await walk.press('Sign out');
  await walk.seesPart('Authentication');
});

journey('a caregiver who knows the diagnosis: from the first start to Home', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await walk.press("I'm a caregiver", 'Just diagnosed', 'Prostate cancer', 'Next', 'Yes, I know some details');
  await pickDiagnosisDay(walk);
  await register(walk);
  await readWelcome(walk);
  await describeDiagnosis(walk);
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('a caregiver who doesn’t, with a cancer found by search: from the first start to Home', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await walk.press("I'm a caregiver", 'In treatment');
  await walk.tap('CancerSelectionSearchBar');
  await walk.type('SearchQueryInput', 'thyroid');
  await walk.press('Thyroid cancer', 'Next', 'Not yet');
  await register(walk);
  await readWelcome(walk);
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('just exploring: from the first start to Home', async (walk) => {
  await walk.tap('AuthenticationPolicyGetStartedButton');
  await walk.press("I'm just exploring", 'Waiting for diagnosis', 'Breast cancer', 'Next');
  await register(walk);
  await readWelcome(walk);
  await chooseInterests(walk);
  await walk.sees('Hi, Mona');
});

journey('a social sign-in without an account is sent to the questions, and ends at Home', async (walk) => {
  const hostedPage = walk.page.frameLocator('iframe');
  await walk.tap('AuthenticationSignInButton');
  await walk.tap('GoogleLoginButton');
  await hostedPage.getByTestId('continue').click();
  await walk.press("I'm a patient", 'Waiting for diagnosis', 'Breast cancer', 'Next');
  await walk.tap('GoogleRegistrationButton');
  await walk.tap('TermsOfServiceCheckbox');
  await walk.tap('SponsoredContentCheckbox');
  await walk.tap('PrivacyModalContinueButton');
  await hostedPage.getByText('someone@example.com').first().click();
  await pickBirthday(walk);
  await walk.tap('FinishYourProfileButton');
  await readWelcome(walk);
  await chooseInterests(walk);
  await walk.sees('Hi, Robin');
});
