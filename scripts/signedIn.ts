import type { Browser, BrowserContext, BrowserContextOptions, Page } from 'playwright-core';

export const phone: BrowserContextOptions = {
  viewport: { width: 360, height: 780 },
  locale: 'en-US',
  hasTouch: true,
  isMobile: true,
};

/** A phone on which a sample account is signed in; each context made from its state is signed in too. */
export async function signIn(browser: Browser, origin: string, email: string): Promise<BrowserContextOptions> {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  await page.goto(origin);
  await tap(page, 'AuthenticationSignInButton');
  await tap(page, 'EmailLoginButton');
  await page.getByTestId('EmailInput').fill(email);
  await page.getByTestId('PasswordInput').fill('Sample123');
  await tap(page, 'EmailLoginButton');
  await page.getByTestId('PostRegistrationWelcome').waitFor({ state: 'attached', timeout: 60_000 });
  return { ...phone, storageState: await stateAfterHome(context, page, origin) };
}

/** The next start finds what Home has stored. */
async function stateAfterHome(context: BrowserContext, page: Page, origin: string) {
  await page.goto(origin);
  await page.getByTestId('HomePage').filter({ visible: true }).first().waitFor({ timeout: 60_000 });
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(2000);
  const state = await context.storageState();
  await context.close();
  return state;
}

// Screens below the top one of a stack stay in the page, hidden.
const tap = (page: Page, testID: string) => page.getByTestId(testID).filter({ visible: true }).last().click();
