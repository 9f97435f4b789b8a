const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app's pictures are drawn as SVG: browsers show the drawing itself, the phone the PNG rendered from it.
const isOwnPicture = (name, { originModulePath }) =>
  /\/(img|assets)\/[^/]+\.png$/.test(name) && !originModulePath.includes('node_modules');

// The component kit asks for the icon fonts in a way that gives them a second time, in a form that needs the whole framework.
const isIconFont = (name) => name.startsWith('@react-native-vector-icons/');

config.resolver.resolveRequest = (context, name, platform) => {
  const wanted = platform === 'web' && isOwnPicture(name, context) ? name.replace(/png$/, 'svg') : name;
  return context.resolveRequest(isIconFont(name) ? { ...context, isESMImport: true } : context, wanted, platform);
};

module.exports = config;
