const { getDefaultConfig } = require('expo/metro-config');

const { readPackageImportsOnce } = require('./scripts/packageImports');

readPackageImportsOnce();
const config = getDefaultConfig(__dirname);

// The component kit asks for the icon fonts in a way that gives them a second time, in a form that needs the whole framework.
const isIconFont = (name) => name.startsWith('@react-native-vector-icons/');

config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(isIconFont(name) ? { ...context, isESMImport: true } : context, name, platform);

module.exports = config;
