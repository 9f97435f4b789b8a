import { execFileSync } from 'node:child_process';
import { copyFileSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

const settings = {
  RN_BUILD_NUMBER: '42',
  RN_WEB_SITE_URL: 'https://www.example.com/zorvane',
  RN_BRANCH_LINK_HOST: 'zorvane.app.link',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  CI: '1',
};

let project = '';

beforeAll(() => {
  project = mkdtempSync(join(tmpdir(), 'zorvane-'));
  copyFileSync('package.json', join(project, 'package.json'));
  for (const part of ['app.config.ts', 'firebase.json', 'modules', 'node_modules', 'scripts', 'src']) symlinkSync(resolve(part), join(project, part));
  const expo = require.resolve('expo/bin/cli');
  execFileSync(process.execPath, [expo, 'prebuild', '--platform', 'android', '--no-install'], {
    cwd: project,
    env: { ...process.env, ...settings },
    stdio: 'pipe',
  });
}, 120_000);
afterAll(() => rmSync(project, { recursive: true }));

const read = (file: string) => readFileSync(join(project, 'android/app', file), 'utf8');

test('the native project has what a build and its phone need', () => {
  const manifest = read('src/main/AndroidManifest.xml');
  expect(manifest).toMatch(/<application [^>]*android:allowBackup="false"[^>]* tools:replace="android:allowBackup"/);
  expect(manifest).toMatch(/SYSTEM_ALERT_WINDOW" tools:node="remove"/);
  expect(manifest).not.toContain('READ_MEDIA_IMAGES');
  expect(manifest).toContain('android:host="www.example.com" android:path="/zorvane/reset-password"');
  expect(manifest).toContain('android:host="zorvane.app.link"');
  expect(existsSync(join(project, 'android/app/src/main/res', `${/@(drawable\/notification_icon)/.exec(manifest)?.[1]}.xml`))).toBe(true);
  expect(read('build.gradle')).toContain('versionCode 42');
  expect(read('src/main/java/com/zorvane/app/MainActivity.kt')).toMatch(/ACTION_MAIN\)\n[\s\S]*super\.onCreate\(null\)/);
});
