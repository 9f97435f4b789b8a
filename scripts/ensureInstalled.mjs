// Runs before every command, with nothing installed yet: only what Node itself brings.
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';

const { engines } = readJson('package.json');
if (!engines.node.split(' || ').some(includesThisNode)) {
  stop(`Zorvane needs Node ${engines.node}; this is ${process.versions.node}. Install another one from nodejs.org and try again.`);
}

if (!isInstalled()) {
  console.log('Installing what is missing (a minute or two, the first time only) …');
  if (!(await install())) {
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

/** Asked to end, npm would go on for a minute or more, beside the next command: it is ended together with this process. */
async function install() {
  const isWindows = process.platform === 'win32';
  const npm = spawn('npm ci --include=dev --no-audit --no-fund --loglevel=error', {
    shell: true,
    detached: !isWindows,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'];
  function end(signal) {
    if (isWindows) spawnSync('taskkill', ['/pid', npm.pid, '/t', '/f']);
    else process.kill(-npm.pid, 'SIGKILL');
    process.kill(process.pid, signal);
  }
  signals.forEach((signal) => process.once(signal, end));
  const [code] = await once(npm, 'exit');
  signals.forEach((signal) => process.off(signal, end));
  return code === 0;
}

function readJson(file) {
  return JSON.parse(readFileSync(file, 'utf8'));
}

function stop(sentence) {
  console.error(sentence);
  process.exit(1);
}
