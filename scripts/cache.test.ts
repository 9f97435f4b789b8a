import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { makeOnce } from './cache';

const root = process.cwd();
let project = '';
beforeEach(() => {
  project = mkdtempSync(join(tmpdir(), 'zorvane-'));
  process.chdir(project);
});
afterEach(() => {
  process.chdir(root);
  rmSync(project, { recursive: true });
});

/** Makes folders in a process of its own, which ends. */
function runElsewhere(names: string[], end = '') {
  const script = `
    const { makeOnce } = require('./scripts/cache');
    process.chdir(${JSON.stringify(project)});
    (async () => {
      for (const name of ${JSON.stringify(names)}) await makeOnce(name, async (folder) => {
        require('node:fs').writeFileSync(folder + '/first', '');
        ${end}
      });
    })()`;
  execFileSync(process.execPath, ['--import', 'tsx', '-e', script], { cwd: root });
}

const cached = () => readdirSync('.cache/made').filter((entry) => !entry.endsWith(`+${process.pid}`));

test('a run that was stopped halfway leaves nothing behind', async () => {
  runElsewhere(['browser'], 'process.exit()');
  expect(cached()).toEqual([expect.stringMatching(/^browser\+/)]);
  const folder = await makeOnce('browser', async (unfinished) => writeFileSync(join(unfinished, 'whole'), ''));
  expect(readdirSync(folder)).toEqual(['whole']);
  expect(cached()).toEqual(['browser']);
});

test('a folder stays while somebody uses it, however many newer ones there are', async () => {
  await makeOnce('mine', async () => {});
  runElsewhere(['1', '2', '3', '4', '5', '6']);
  await makeOnce('new', async () => {});
  expect(cached()).toHaveLength(6);
  expect(cached()).toEqual(expect.arrayContaining(['mine', 'new']));
});
