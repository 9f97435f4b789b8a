import assert from 'node:assert/strict';

import { ROOT_SCREENS } from '../src/app/screens/routes';
import { journey } from './journey';
import { watchForSecrets } from './secrets';

journey('staff find their tools in the profile, and no secret in them', async (app) => {
  const { page, tap, click, press, sees, seesPart, signIn, isAccessible, origin } = app;
  const leavesNoSecret = watchForSecrets(app);
  await signIn('staff@example.com');
  await page.goto(origin);
  await tap('ProfileIcon');
  await press('Internal Tools');
  await sees('Trigger Update Prompt (Required)');
  await isAccessible();

  for (const route of Object.keys(ROOT_SCREENS).filter((name) => /^Debug|InternalTools$/.test(name))) {
    const action = { type: 'navigate', requiresVersionGt: '0.0.0', payload: { routeName: route } };
    await page.goto(`${origin}/?encAppAction=${encodeURIComponent(btoa(JSON.stringify(action)))}`);
    await seesPart('BackButton');
    await page.waitForLoadState('networkidle');
    const closed = page.locator('[data-testid^="InternalToolsSection-"][aria-expanded="false"]').filter({ visible: true });
    while ((await closed.count()) > 0) await click(closed.first());
    await leavesNoSecret('Sample123');
  }
});

journey('a sponsored campaign comes back to Home', async ({ page, tap, press, sees, signIn, origin }) => {
  await signIn('staff@example.com');
  await page.goto(origin);
  await tap('ProfileIcon');
  await press('Internal Tools', 'Campaign Internal Tools', 'HER2 Low Campaign', 'Reset everything');
  await sees('Success!');
  await page.goto(origin);
  await sees('Have you heard of HER2-low?');
});

journey('a patient finds no tools for staff', async ({ page, tap, sees, signIn, origin }) => {
  await signIn();
  await page.goto(origin);
  await tap('ProfileIcon');
  await sees('Sign out');
  assert.equal(await page.getByText('Internal Tools').count(), 0);
});
