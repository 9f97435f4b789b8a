// Away from UTC, so that a day or an hour taken in the wrong zone shows.
process.env.TZ ||= 'America/New_York';

/** Unit and integration tests. `#/platform/*` resolves to the adapters that need no vendor. */
module.exports = {
  preset: 'jest-expo',
  setupFiles: ['react-native-gesture-handler/jestSetup.js', '<rootDir>/tests/setup.ts'],
  testEnvironment: '<rootDir>/tests/environment.ts',
  testMatch: ['<rootDir>/(src|demo|scripts)/**/*.test.{ts,tsx}'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [
    'node_modules/(?!(?:jest-)?(react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|@react-navigation/.*|@noble/.*|nitro-core|aws-amplify|@aws-amplify/.*|@iterable/.*|@sentry/react-native|@datadog/.*|@launchdarkly/.*|@amplitude/.*|@react-native-firebase/.*|@date-fns/.*|until-async|standard-navigation|uuid)[^/]*/?)',
  ],
  // For a machine that does much else meanwhile: what tests wait for has limits of its own.
  testTimeout: 180_000,
};
