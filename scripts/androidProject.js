const { copyFileSync, mkdirSync } = require('node:fs');
const { join } = require('node:path');

const { addImports } = require('@expo/config-plugins/build/android/codeMod');
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode');
const { AndroidConfig, withAndroidManifest, withDangerousMod, withMainActivity } = require('expo/config-plugins');

const { addMetaDataItemToMainApplication, getMainApplicationOrThrow } = AndroidConfig.Manifest;

/** What the native project needs beside the settings of `app.config.ts`. */
module.exports = (config) => withNotificationIcon(withEachIntentOnce(withManifest(config)));

/** The store takes them for needed, as the app asks for permission to use them, and would hide it from devices without one. */
const optionalHardware = ['camera', 'camera.autofocus', 'location', 'wifi'];

const withManifest = (config) =>
  withAndroidManifest(config, (project) => {
    project.modResults.manifest['uses-feature'] = optionalHardware.map((name) => ({
      $: { 'android:name': `android.hardware.${name}`, 'android:required': 'false' },
    }));

    const application = getMainApplicationOrThrow(project.modResults);
    // The app is in English, whichever way the phone's own language runs.
    application.$['android:supportsRtl'] = 'false';
    // Packages may ask for the opposite, and the build stops where the two differ. The list may hold no blanks.
    const replaced = new Set((application.$['tools:replace'] ?? '').split(',').filter(Boolean));
    application.$['tools:replace'] = [...replaced.add('android:allowBackup').add('android:supportsRtl')].join(',');

    addMetaDataItemToMainApplication(application, 'iterable_notification_channel_name', 'Zorvane');
    addMetaDataItemToMainApplication(application, 'iterable_notification_icon', '@drawable/notification_icon', 'resource');
    return project;
  });

/** Pushes are drawn in one colour: of the app's own icon only a blank shape would be left. */
const withNotificationIcon = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/res/drawable');
      mkdirSync(folder, { recursive: true });
      const icon = 'notification_icon.xml';
      copyFileSync(join(project.modRequest.projectRoot, 'src/assets', icon), join(folder, icon));
      return project;
    },
  ]);

const BEFORE_CREATION = `
    // Drawn anew by the system, or opened from the list of recent apps: what opened it first has been dealt with.
    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent(Intent.ACTION_MAIN)`;

const MEMBERS = `
  private var hasBeenInFront = false

  override fun onResume() {
    super.onResume()
    hasBeenInFront = true
  }

  /** What restarts an app that the system has ended comes before anybody listens: the start asks for it. */
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    if (hasBeenInFront) super.onNewIntent(intent)
  }

  /** Scripts that start again later on shall not find it again. */
  override fun onStop() {
    super.onStop()
    intent = Intent(Intent.ACTION_MAIN)
  }
`;

/** The intent that has opened the app, such as a link, counts once. */
const withEachIntentOnce = (config) =>
  withMainActivity(config, (project) => {
    const tag = 'each-intent-once';
    const insert = (src, part, anchor, offset, newSrc) =>
      mergeContents({ src, newSrc, anchor, offset, tag: `${tag}-${part}`, comment: '    //' }).contents;

    let { contents } = project.modResults;
    contents = addImports(contents, ['android.content.Intent'], false);
    contents = insert(contents, 'creation', /super\.onCreate\(null\)/, 0, BEFORE_CREATION);
    contents = insert(contents, 'members', /class MainActivity : ReactActivity\(\) \{/, 1, MEMBERS);
    project.modResults.contents = contents;
    return project;
  });
