module.exports = function (api) {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // The bundler knows `import()`; the test runner doesn't.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
