const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { appGlyphsFile, writeAppGlyphs } = require('./scripts/appIcons');
const { withSettings } = require('./scripts/bundlerSettings');

const config = withSettings(getDefaultConfig(__dirname));
const { resolveRequest } = config.resolver;

writeAppGlyphs();
config.resolver.resolveRequest = (context, name, platform) => {
  const icons = (file) => resolveRequest(context, join(__dirname, 'src/design/icons', file), platform);
  if (platform === 'web') {
    if (name === './appGlyphs') return { type: 'sourceFile', filePath: appGlyphsFile };
    if (name === 'react-native-svg') return icons('svg');
    // The component kit shall not load its icon font beside the app's.
    if (/react-native-paper/.test(context.originModulePath) && name.startsWith('@react-native-vector-icons/')) return icons('fonts');
  }
  return resolveRequest(context, name, platform);
};

module.exports = config;
