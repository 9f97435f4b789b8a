import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

import packagedChromium from '@sparticuz/chromium';
import { chromium, type Browser } from 'playwright-core';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/**
 * The browser on PATH, else the one that comes with the packages. That one is unpacked when it is first asked for: ask
 * before processes run side by side, or one starts what another is still writing.
 */
export async function findBrowser(): Promise<string> {
  return browserOnPath() ?? packagedChromium.executablePath();
}

export async function launchBrowser(): Promise<Browser> {
  const executablePath = await findBrowser();
  return chromium.launch({ executablePath, args: ['--disable-quic', '--disable-background-networking'] });
}

function browserOnPath(): string | undefined {
  const searchPath: string = process.env.PATH ?? '';
  return searchPath
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((path) => existsSync(path));
}
