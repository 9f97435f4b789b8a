// Runs before every command, with nothing installed yet: only what Node itself brings.
import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const { engines } = readJson('package.json');
if (!engines.node.split(' || ').some(includesThisNode)) {
  stop(`Zorvane needs Node ${engines.node}; this is ${process.versions.node}. Install another one from nodejs.org and try again.`);
}

if (!isInstalled()) {
  console.log('Installing what is missing (a minute or two, the first time only) …');
  try {
    execSync('npm ci --include=dev --no-audit --no-fund --loglevel=error', { stdio: ['ignore', 'ignore', 'inherit'] });
  } catch {
    stop('Some packages could not be installed. Check that this machine reaches the npm registry, then run the command again.');
  }
}
await import('./mendPackages.mjs');

/** Knows ranges such as "^22.13.0" and ">=24.3.0". */
function includesThisNode(range) {
  const { node } = process.versions;
  const least = range.replace(/^\D+/, '');
  const isOtherMajor = range.startsWith('^') && parseInt(least) !== parseInt(node);
  return !isOtherMajor && node.localeCompare(least, 'en', { numeric: true }) >= 0;
}

/** Whether every package that the lock file names is there in that version. */
function isInstalled() {
  const installedList = 'node_modules/.package-lock.json';
  if (!existsSync(installedList)) return false;
  const wanted = readJson('package-lock.json').packages;
  const installed = readJson(installedList).packages;
  return Object.entries(wanted).every(
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  );
}

function readJson(file) {
  return JSON.parse(readFileSync(file, 'utf8'));
}

function stop(sentence) {
  console.error(sentence);
  process.exit(1);
}
