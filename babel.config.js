module.exports = function (api) {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    env: {
      // The bundler knows `import()`; the test runner doesn't.
      test: { plugins: ['@babel/plugin-transform-dynamic-import'] },
      // Each component of the kit from its own file.
      production: { plugins: [['react-native-paper/babel', { mappings: require.resolve('./scripts/kitFiles') }]] },
    },
  };
};
