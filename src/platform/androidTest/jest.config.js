const { transformIgnorePatterns, ...shared } = require('../../../jest.config');

/** Runs the phone's adapters as on a phone: with their vendors' scripts, only the native modules replaced. */
module.exports = {
  ...shared,
  rootDir: '../../..',
  preset: 'jest-expo/android',
  setupFiles: ['react-native-gesture-handler/jestSetup.js'],
  testMatch: ['<rootDir>/src/platform/androidTest/*.android.tsx'],
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('(react-native|', '(@?firebase|react-native|'),
  ),
  transform: { '\\.mjs$': 'babel-jest' },
  silent: true,
  // Some vendors' clients stay connected.
  forceExit: true,
};
