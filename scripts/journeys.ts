import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

import { findBrowser } from './browser';
import { buildForBrowser } from './webBuild';

const ending = '.journey.ts';

/** `npm run journeys [name …]`: the browser journeys whose file names hold one of the names, all without one. */
async function runJourneys(names: string[]): Promise<number> {
  // Built once for all: sources may change while the journeys run.
  const [webRoot] = await Promise.all([buildForBrowser(), findBrowser()]);
  const files = readdirSync('e2e')
    .filter((file) => file.endsWith(ending))
    .filter((file) => names.length === 0 || names.some((name) => file.replace(ending, '').includes(name)))
    .map((file) => `e2e/${file}`);
  const { status } = spawnSync(process.execPath, ['--import', 'tsx', '--test', '--test-concurrency=4', ...files], {
    stdio: 'inherit',
    env: { ...process.env, BUILT_APP: webRoot },
  });
  return status ?? 1;
}

runJourneys(process.argv.slice(2)).then(
  (status) => process.exit(status),
  (error: Error) => {
    console.error(error.message);
    process.exit(1);
  },
);
