module.exports = function (api) {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // What the bundler does by itself, so that tests run the same code.
    env: { test: { plugins: ['babel-plugin-react-compiler', '@babel/plugin-transform-dynamic-import'] } },
  };
};
