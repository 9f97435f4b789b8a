const expo = require('eslint-config-expo/flat');
const tseslint = require('typescript-eslint');

const vendors = [
  '@iterable/*', '@amplitude/*', 'react-native-appsflyer', 'react-native-fbsdk-next', '@react-native-firebase/*',
  '@sentry/*', '@datadog/*', '@launchdarkly/*', 'react-native-branch', 'react-native-mmkv', 'react-native-webview',
  'react-native-pdf', 'react-native-blob-util', '@react-native-async-storage/*', '@react-native-community/*',
  'lottie-react-native', '@lottiefiles/*', 'expo-!(font|linear-gradient|status-bar|asset)', 'react-native-device-info',
];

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
  { files: ['demo/**', 'scripts/**', 'e2e/**', 'tests/**', 'bench/**'], rules: { 'no-console': 'off' } },
  { files: ['**/*.js'], rules: { '@typescript-eslint/no-require-imports': 'off' } },
];
