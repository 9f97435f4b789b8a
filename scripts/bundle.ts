import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { buildForBrowser, exportApp } from './webBuild';

// Both platforms must bundle; only the browser's files are kept, for the next start.
async function bundle(): Promise<void> {
  const androidFolder = mkdtempSync(join(tmpdir(), 'zorvane-android-'));
  await exportApp('android', androidFolder);
  rmSync(androidFolder, { recursive: true });
  console.log('Android: bundled.');
  await buildForBrowser();
  console.log('Browser: bundled.');
}

bundle().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
