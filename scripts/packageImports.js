/*
 * In browsers, a package's module reads what it imports once, when it loads. The bundler's own way asks the other module
 * at each use, through a function. That lets modules need one another in a circle, as some of the app's own do; packages
 * do without.
 */
const bundler = require('@expo/metro-config/build/transform-worker/metro-transform-worker');

const { applyImportSupport } = bundler;

exports.readPackageImportsOnce = () => {
  bundler.applyImportSupport = (code, { options, ...file }) => {
    const isReadOnce = options.platform === 'web' && /[\\/]node_modules[\\/]/.test(file.filename);
    const customTransformOptions = { ...options.customTransformOptions, ...(isReadOnce && { liveBindings: 'false' }) };
    return applyImportSupport(code, { ...file, options: { ...options, customTransformOptions } });
  };
};
