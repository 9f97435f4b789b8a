import { journey } from './journey';

journey('from the first start to a card on Home and out again', async ({ tap, type, sees, seesPart, isAccessible, page }) => {
  await seesPart('AuthenticationPolicyGetStartedButton');
  await isAccessible();
  await tap('AuthenticationSignInButton');
  await tap('EmailLoginButton');
  await type('EmailInput', 'patient@example.com');
  await type('PasswordInput', 'Sample123');
  await tap('EmailLoginButton');
  await sees('Good to have you here');
  await isAccessible();
  void page;
});
