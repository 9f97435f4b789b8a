import { execFile, spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';

import { bundlerEnvironment, expoProgram } from './webBuild';

const DEMO_PORT = 4600;
const DEVICE_CHECK_MS = 3000;

/** `npm run android`: makes the native project anew, then builds it and starts it on a phone or an emulator. */
async function runOnPhone(): Promise<void> {
  // With "CI" set, edits would not reach the phone.
  const environment: NodeJS.ProcessEnv = { ...process.env, ...bundlerEnvironment, CI: undefined };
  await runExpo(['prebuild', '--clean', '--platform', 'android', '--no-install'], environment);
  const sdk = findSdk();
  if (!sdk) {
    console.log('The native project is ready in android/. To build it, install Android Studio or set ANDROID_HOME to the folder of an Android SDK, and run this command again.');
    return;
  }
  const watch = setInterval(() => void shareDemoBackend(sdk), DEVICE_CHECK_MS);
  await runExpo(['run:android', '--no-install'], { ...environment, ANDROID_HOME: sdk }).finally(() => clearInterval(watch));
}

/** The one that is named, else where Android Studio puts it. */
function findSdk(): string | undefined {
  const usualPlaces = ['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'].map((folder) => join(homedir(), folder));
  return [process.env.ANDROID_HOME, process.env.ANDROID_SDK_ROOT, ...usualPlaces].find((folder) => folder && existsSync(folder));
}

/** Lets each phone that is connected reach this computer's demo backend as its own. Phones come and go. */
async function shareDemoBackend(sdk: string): Promise<void> {
  const adb = (...args: string[]) => promisify(execFile)(join(sdk, 'platform-tools/adb'), args);
  try {
    const { stdout } = await adb('devices');
    const phones = [...stdout.matchAll(/^(\S+)\tdevice$/gm)].map(([, name = '']) => name);
    await Promise.all(phones.map((phone) => adb('-s', phone, 'reverse', `tcp:${DEMO_PORT}`, `tcp:${DEMO_PORT}`)));
  } catch {
    // The next try comes soon.
  }
}

async function runExpo(command: string[], env: NodeJS.ProcessEnv): Promise<void> {
  const expo = spawn(process.execPath, [expoProgram, ...command], { stdio: 'inherit', env });
  const status = await new Promise<number | null>((resolve) => expo.on('close', resolve));
  if (status !== 0) throw new Error(`expo ${command[0]} failed.`);
}

runOnPhone().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
