import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

import { bundlerEnvironment } from './webBuild';

const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT;

run('npx', ['expo', 'prebuild', '--platform', 'android', '--no-install']);
if (sdk && existsSync(sdk)) {
  run('npx', ['expo', 'run:android', '--no-install']);
} else {
  console.log('The native project is ready in android/. To build it, install the Android SDK, set ANDROID_HOME to its folder and run this command again.');
}

function run(command: string, args: string[]): void {
  const { status } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...bundlerEnvironment }, shell: process.platform === 'win32' });
  if (status !== 0) process.exit(status ?? 1);
}
