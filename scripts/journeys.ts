import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

import { launchBrowser } from './browser';
import { refuseUnknown } from './names';
import { buildForBrowser } from './webBuild';

const ending = '.journey.ts';

/** `npm run journeys [name …]`: the browser journeys whose file names hold one of the names, all without one. */
async function runJourneys(names: string[]): Promise<number> {
  const journeys = readdirSync('e2e').filter((file) => file.endsWith(ending)).map((file) => file.slice(0, -ending.length));
  const fits = (name: string, journey: string) => journey.includes(name);
  refuseUnknown(names, journeys, fits);
  const files = journeys
    .filter((journey) => names.length === 0 || names.some((name) => fits(name, journey)))
    .map((journey) => `e2e/${journey}${ending}`);

  // Nobody waits for a build that no browser can show.
  await (await launchBrowser()).close();
  // Built once for all: sources may change while the journeys run.
  const webRoot = await buildForBrowser();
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
