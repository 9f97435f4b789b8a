// Runs before `npm start` and `npm test`, with nothing installed yet: only what Node itself brings.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const [major] = process.versions.node.split('.').map(Number);
if (major < 20) stop(`Zorvane needs Node 20 or newer; this is Node ${process.versions.node}. Install a newer one from nodejs.org and try again.`);

if (!isInstalled()) {
  console.log('Installing what is missing (a minute or two, the first time only) …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: ['ignore', 'ignore', 'inherit'],
    shell: process.platform === 'win32',
  });
  if (status !== 0) stop('Some packages could not be installed. Check that this machine reaches the npm registry, then run the command again.');
}

/** Whether every package that the lock file names is there in that version. */
function isInstalled() {
  const installedList = 'node_modules/.package-lock.json';
  if (!existsSync(installedList)) return false;
  const wanted = readPackages('package-lock.json');
  const installed = readPackages(installedList);
  return Object.entries(wanted).every(
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  );
}

function readPackages(file) {
  return JSON.parse(readFileSync(file, 'utf8')).packages;
}

function stop(sentence) {
  console.error(sentence);
  process.exit(1);
}
