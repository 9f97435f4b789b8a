const { getDefaultConfig } = require('expo/metro-config');

const { withSettings } = require('./scripts/bundlerSettings');

module.exports = withSettings(getDefaultConfig(__dirname));
