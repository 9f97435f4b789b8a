import { journey } from './journey';

journey('from the first start to a card on Home, and out again', async (app) => {
  const { tap, press, sees, seesPart, signIn, isAccessible, page } = app;
  await seesPart('AuthenticationPolicyGetStartedButton');
  await isAccessible();
  await signIn();

  await page.reload();
  await sees('Hi, Grace');
  await isAccessible();
  await press('Eating when nothing tastes right');
  await sees('Call your care team if');
  await isAccessible();
  await page.goBack();
  await sees('Hi, Grace');

  await tap('ProfileIcon');
  await press('Sign out');
  await seesPart('EmailLoginButton');
});
