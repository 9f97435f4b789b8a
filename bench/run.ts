import { resolve } from 'node:path';

import type { Browser, BrowserContextOptions, CDPSession, ConsoleMessage, Page } from 'playwright-core';

import { startDemoBackend, type DemoBackend } from '../demo/server';
import { launchBrowser } from '../scripts/browser';
import { phone, signIn } from '../scripts/signedIn';
import { buildForBrowser, exportApp } from '../scripts/webBuild';

const CPU_SLOW_DOWN = 4;
const STARTS = 15;
const LONG_HOME_CARDS = 300;
const TAB_ROUNDS = 50;

interface Start {
  milliseconds: number;
  codeKilobytes: number;
  requests: number;
}

/** Measures and reports; nothing here fails on a time. */
async function runBenchmark(): Promise<void> {
  const emptyAppFolder = resolve('.cache/emptyApp');
  await exportApp('web', emptyAppFolder, 'bench/emptyApp');
  const webRoot = await buildForBrowser();

  const browser = await launchBrowser();
  const app = await startDemoBackend({ port: 0, webRoot, quiet: true });
  const emptyApp = await startDemoBackend({ port: 0, webRoot: emptyAppFolder, quiet: true });
  const signedIn = await signIn(browser, app.origin, 'patient@example.com');

  // Taken in turns, so that both meet the same moods of the machine.
  const homeStarts: Start[] = [];
  const emptyStarts: Start[] = [];
  for (let count = 0; count < STARTS; count += 1) {
    homeStarts.push(await measureStart(browser, signedIn, app.origin, 'FeaturedContentView'));
    emptyStarts.push(await measureStart(browser, phone, emptyApp.origin, 'FirstText'));
  }
  const home = median(homeStarts.map(({ milliseconds }) => milliseconds));
  const empty = median(emptyStarts.map(({ milliseconds }) => milliseconds));
  console.log(`Start to Home with its cards   ${home.toFixed(0)} ms`);
  console.log(`Start of an empty app          ${empty.toFixed(0)} ms`);
  console.log(`Ratio                          ${(home / empty).toFixed(2)}`);
  console.log(`Code loaded before Home        ${median(homeStarts.map((start) => start.codeKilobytes)).toFixed(0)} KB`);
  console.log(`Requests sent before Home      ${median(homeStarts.map((start) => start.requests))}`);

  await measureLongHome(browser, signedIn, app);
  await measureTabs(browser, signedIn, app.origin);

  await browser.close();
  await app.stop();
  await emptyApp.stop();
}

async function measureStart(browser: Browser, phone: BrowserContextOptions, origin: string, testID: string): Promise<Start> {
  const { page, close } = await openPage(browser, phone);
  await page.addInitScript((wanted) => {
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector(`[data-testid="${wanted}"]`)) return;
      observer.disconnect();
      requestAnimationFrame(() => console.info('drawn after', performance.now()));
    }).observe(document, { childList: true, subtree: true });
  }, testID);
  // The page tells by itself: whoever asks it runs scripts of their own in the middle of the start.
  const isReport = (message: ConsoleMessage) => message.text().startsWith('drawn after');
  const report = page.waitForEvent('console', { predicate: isReport, timeout: 60_000 });
  await page.goto(origin);
  const milliseconds = Number((await report).text().split(' ').at(-1));

  // The page's own record: to follow its requests from here would hold up the server, which shares this process.
  const sent = await page.evaluate(
    (until) =>
      performance
        .getEntriesByType('resource')
        .filter((entry) => entry instanceof PerformanceResourceTiming)
        .filter(({ startTime }) => startTime < until)
        .map(({ name, decodedBodySize }) => ({ name, size: decodedBodySize })),
    milliseconds,
  );
  const codeBytes = sent.reduce((total, { name, size }) => (name.endsWith('.js') ? total + size : total), 0);
  await close();
  return { milliseconds, codeKilobytes: codeBytes / 1024, requests: sent.length + 1 };
}

/** Scrolls a very long Home while somebody taps: every tap must be answered. */
async function measureLongHome(browser: Browser, phone: BrowserContextOptions, app: DemoBackend): Promise<void> {
  app.switches.extraHomeCards = LONG_HOME_CARDS;
  const { page, close } = await openPage(browser, phone);
  await page.goto(app.origin);
  await page.getByTestId('FeaturedContentView').waitFor({ timeout: 60_000 });

  const taps = 20;
  let answered = 0;
  let slowest = 0;
  for (let tap = 0; tap < taps; tap += 1) {
    await page.mouse.move(180, 400);
    for (let step = 0; step < 10; step += 1) await page.mouse.wheel(0, 120);
    const isOpen = tap % 2 === 0;
    // Closed beside the menu: what is tapped twice at one place counts as tapped once.
    const target = isOpen ? page.getByTestId('MultipleFab') : page.getByLabel('Close menu');
    const position = { x: 20, y: 20 };
    // The app takes no taps for a moment after a menu has come or gone.
    await target.click({ position, trial: true });
    const tappedAt = Date.now();
    await target.click({ position });
    const option = page.getByTestId('FAB-Option-ProfileEditNote');
    answered += await option.waitFor({ state: isOpen ? 'visible' : 'hidden', timeout: 3000 }).then(() => 1, () => 0);
    slowest = Math.max(slowest, Date.now() - tappedAt);
  }
  console.log(`Taps answered on a long Home   ${answered} of ${taps}, the slowest after ${slowest} ms`);
  app.switches.extraHomeCards = 0;
  await close();
}

async function measureTabs(browser: Browser, phone: BrowserContextOptions, origin: string): Promise<void> {
  const { page, session, close } = await openPage(browser, phone, 1);
  await page.goto(origin);
  const tabs = page.getByRole('tablist').last().getByRole('tab');
  await tabs.first().waitFor({ timeout: 60_000 });
  const goThroughTabs = async (rounds: number) => {
    for (let round = 0; round < rounds; round += 1) {
      for (const tab of await tabs.all()) await tab.click();
    }
    return usedMegabytes(session);
  };
  const early = await goThroughTabs(TAB_ROUNDS / 5);
  const late = await goThroughTabs(TAB_ROUNDS - TAB_ROUNDS / 5);
  console.log(`Memory after ${TAB_ROUNDS / 5} and ${TAB_ROUNDS} rounds    ${early.toFixed(1)} and ${late.toFixed(1)} MB`);
  await close();
}

async function openPage(browser: Browser, phone: BrowserContextOptions, slowDown = CPU_SLOW_DOWN) {
  const context = await browser.newContext(phone);
  const page: Page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowDown });
  return { page, session, close: () => context.close() };
}

async function usedMegabytes(session: CDPSession): Promise<number> {
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1024 / 1024;
}

function median(values: number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)] ?? 0;
}

runBenchmark().catch((error: Error) => {
  console.error(error);
  process.exit(1);
});
