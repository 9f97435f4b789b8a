const expo = require('eslint-config-expo/flat');
const tseslint = require('typescript-eslint');

const vendors = [
  '@iterable/*', '@amplitude/*', 'react-native-appsflyer', 'react-native-fbsdk-next', '@react-native-firebase/*',
  '@sentry/*', '@datadog/*', '@launchdarkly/*', 'react-native-branch', 'react-native-mmkv', 'react-native-webview',
  'react-native-pdf', 'react-native-blob-util', '@react-native-async-storage/*', '@react-native-community/*',
  'lottie-react-native', '@lottiefiles/*', 'expo-!(font|linear-gradient|status-bar|asset)', 'react-native-device-info',
  'react-native-maps',
];

/**
 * Folders of src from the ground up; each loads only those before it and itself. On them stand the features, side by
 * side, and on these auth and app. Only `import type` and `import()` may look up.
 */
const floors = ['platform', 'analytics', 'base', 'navigation', 'user', 'design'];
const mayNotLoad = (folders, message) => ({
  '@typescript-eslint/no-restricted-imports': ['error', { patterns: [{ regex: `^#/${folders}/`, allowTypeImports: true, message }] }],
});
const tests = ['**/*.test.*', '**/testing.*'];

module.exports = [
  { ignores: ['node_modules', 'dist', 'android', '.cache', '.expo', 'pictures'] },
  ...expo,
  ...tseslint.configs.recommended.map((config) => ({ ...config, files: ['**/*.ts', '**/*.tsx'] })),
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      'no-console': 'error',
    },
  },
  {
    // Only src/platform knows the packages of outside services and phone facilities.
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: ['src/platform/**'],
    rules: { 'no-restricted-imports': ['error', { patterns: vendors }] },
  },
  {
    files: ['src/*/**/*.{ts,tsx}'],
    ignores: ['src/{app,auth}/**', ...tests],
    rules: mayNotLoad('(app|auth)', 'Only app and auth load these.'),
  },
  ...floors.map((floor, index) => ({
    files: [`src/${floor}/**/*.{ts,tsx}`],
    ignores: tests,
    rules: mayNotLoad(`(?!(${floors.slice(0, index + 1).join('|')})/)[^/]+`, `This stands above ${floor}.`),
  })),
  { files: ['demo/**', 'scripts/**', 'e2e/**', 'tests/**', 'bench/**'], rules: { 'no-console': 'off' } },
  { files: ['**/*.js'], rules: { '@typescript-eslint/no-require-imports': 'off' } },
];
