import { spawnSync } from 'node:child_process';

const suites = ['jest.config.js', 'src/platform/androidTest/jest.config.js'];

/** `npm run unit [-- name …]`: the tests whose paths hold one of the names, all without one. Jest's options work too. */
const wanted = process.argv.slice(2);
const suitesWithTests = suites.filter((suite) => runJest(suite, 'pipe', '--listTests').stdout.toString().trim());
// Without any, Jest says itself what it can't find.
const chosen = suitesWithTests.length > 0 ? suitesWithTests : suites.slice(0, 1);
const hasPassed = chosen.every((suite) => runJest(suite, 'inherit').status === 0);
process.exit(hasPassed ? 0 : 1);

function runJest(suite: string, output: 'pipe' | 'inherit', ...options: string[]) {
  const command = ['node_modules/jest/bin/jest.js', '--config', suite, ...options, ...wanted];
  return spawnSync(process.execPath, command, { stdio: output });
}
