import { journey, type Journey } from './journey';

const picture = 'src/img/default-profile-picture@3x.png';

async function openPersonalInformation({ tap, press, seesPart }: Journey) {
  await tap('ProfileIcon');
  await press('Personal information');
  await seesPart('FirstNameInput');
}

journey('a new name, picture and e-mail address, which is the one to sign in with', async (phone) => {
  const { page, signIn, type, tap, press, sees, seesPart, isAccessible } = phone;
  await signIn();
  await page.reload();
  await openPersonalInformation(phone);
  await isAccessible();
  await type('FirstNameInput', 'Gracie');
  await type('EmailInput', 'gracie@example.com');
  await page.keyboard.press('Tab');
  await sees('Your information has been updated');

  await tap('EditProfilePicture');
  const chooser = page.waitForEvent('filechooser');
  await press('Choose from library');
  await (await chooser).setFiles(picture);
  await sees('Your profile picture is updated');
  await page.locator('img[src*="/users/pictures/"]').filter({ visible: true }).first().waitFor();

  await tap('BackButton');
  await sees('Gracie!');
  await press('Sign out');
  await tap('EmailLoginButton');
  await page.getByTestId('EmailInput').and(page.locator('[value="gracie@example.com"]')).waitFor();
  await type('PasswordInput', 'Sample123');
  await tap('EmailLoginButton');
  await seesPart('HomePage');
  await sees('Hi, Gracie');
});

journey('a first post, under a name that was changed on the way', async ({ page, signIn, type, tap, press, sees, seesPart, isAccessible }) => {
  await signIn();
  await page.reload();
  await press('Community', 'Living with breast cancer');
  await tap('ActivityPrompt');
  await type('FullScreenActivityInputProps', 'Hello from the third floor');
  await tap('SendButton');
  await press('Edit my profile');
  await seesPart('PersonalInfoDoneButton');
  await isAccessible();
  await type('FirstNameInput', 'Greta');
  await tap('PersonalInfoDoneButton');
  await sees('Hello from the third floor');
  await seesPart('ActivityPrompt');
  await sees('Greta M');
});

journey('the plan after breast cancer, from a check-up to the journal', async ({ page, signIn, press, tap, type, sees, isAccessible }) => {
  await signIn('breast.survivor@example.com');
  await page.reload();
  await press('Treatment');
  await page.getByRole('tab', { name: 'Plan' }).click();
  await sees('Overview');
  await isAccessible();
  await press('Long-term & Late Effects', 'Joint pain');
  await sees('Managing Joint pain');
  await isAccessible();
  await tap('BackButton');
  await isAccessible();
  await tap('BackButton');

  await press('Tracker');
  await page.getByRole('tab', { name: 'Journal' }).click();
  await sees('A better morning');
  await isAccessible();
  await tap('SingleFab');
  await type('NoteTitleInput', 'Hands');
  await type('NoteContentInput', 'Warm by noon.');
  await tap('NoteSubmitButton');
  await sees('Your journal entry was saved in the Tracker');
  await sees('Warm by noon.');
});
