import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';

import { Resvg } from '@resvg/resvg-js';
import type { BrowserContext } from 'playwright-core';

import { startDemoBackend } from '../demo/server';
import { ROOT_SCREENS } from '../src/navigation/routes';
import { launchBrowser } from './browser';
import { sampleParameters, signedOutRoutes } from './sampleParameters';
import { signIn } from './signedIn';
import { buildForBrowser } from './webBuild';

const folder = 'pictures';
const USUAL_TEXT_SIZE = 16;
const AT_ONCE = 4;
const SHEET_COLUMNS = 8;

/**
 * `npm run pictures [-- --scale=2] [route …]`: opens each named route as a sample account sees it and saves a picture of
 * it, and one sheet with all of them. Without a name, every route whose screen exists.
 */
async function takePictures(): Promise<void> {
  const words = process.argv.slice(2);
  const fontScale = Number(words.find((word) => word.startsWith('--scale='))?.slice('--scale='.length) ?? 1);
  const named = words.filter((word) => !word.startsWith('--'));
  const routes = named.length > 0 ? named : existingRoutes();

  const browser = await launchBrowser();
  const backend = await startDemoBackend({ port: 0, webRoot: await buildForBrowser(), quiet: true });
  const signedIn = await signIn(browser, backend.origin, 'staff@example.com');
  const contexts = {
    signedIn: await browser.newContext(signedIn),
    signedOut: await browser.newContext({ ...signedIn, storageState: undefined }),
  };
  for (const context of Object.values(contexts)) await enlargeText(context, fontScale);

  mkdirSync(folder, { recursive: true });
  const waiting = [...routes];
  const takeNext = async (): Promise<void> => {
    const route = waiting.shift();
    if (!route) return;
    const context = signedOutRoutes.has(route) ? contexts.signedOut : contexts.signedIn;
    await takePicture(context, addressOf(backend.origin, route), fileOf(route));
    await takeNext();
  };
  await Promise.all(Array.from({ length: AT_ONCE }, takeNext));
  writeFileSync(`${folder}/sheet.png`, drawSheet(routes));
  console.log(`${routes.length} pictures are in ${folder}/, all of them on ${folder}/sheet.png.`);

  await browser.close();
  await backend.stop();
}

const fileOf = (route: string) => `${folder}/${route}.png`;

function existingRoutes(): string[] {
  return Object.entries(ROOT_SCREENS)
    .filter(([, { load }]) => load !== ROOT_SCREENS.AddMedication.load)
    .map(([route]) => route)
    .filter((route) => route !== 'AuthLoading');
}

/** A link that opens the app on the route. */
function addressOf(origin: string, route: string): string {
  const payload = { routeName: route, params: sampleParameters[route] };
  const action = { type: 'navigate', requiresVersionGt: '0.0.0', payload };
  return `${origin}/?encAppAction=${encodeURIComponent(btoa(JSON.stringify(action)))}`;
}

/** The app takes the browser's own text size as the phone's. */
async function enlargeText(context: BrowserContext, fontScale: number): Promise<void> {
  await context.addInitScript((size) => {
    document.documentElement.style.fontSize = `${size}px`;
  }, USUAL_TEXT_SIZE * fontScale);
}

async function takePicture(context: BrowserContext, address: string, file: string): Promise<void> {
  const page = await context.newPage();
  await page.goto(address);
  await page.waitForLoadState('networkidle').catch(() => {});
  await page.waitForTimeout(2500);
  await page.screenshot({ path: file });
  await page.close();
}

function drawSheet(routes: string[]): Buffer {
  const [width, height, label] = [360, 780, 28];
  const rows = Math.ceil(routes.length / SHEET_COLUMNS);
  const cells = routes.map((route, index) => {
    const x = (index % SHEET_COLUMNS) * (width + 12);
    const y = Math.floor(index / SHEET_COLUMNS) * (height + label + 12);
    const picture = readFileSync(fileOf(route)).toString('base64');
    return `<text x="${x + 4}" y="${y + 20}" font-size="18" font-family="sans-serif">${route}</text>
      <image x="${x}" y="${y + label}" width="${width}" height="${height}" href="data:image/png;base64,${picture}"/>`;
  });
  const size = { width: Math.min(routes.length, SHEET_COLUMNS) * (width + 12), height: rows * (height + label + 12) };
  const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}">
    <rect width="100%" height="100%" fill="#ccc"/>${cells.join('')}</svg>`;
  return new Resvg(sheet, { fitTo: { mode: 'zoom', value: 0.6 } }).render().asPng();
}

takePictures().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
