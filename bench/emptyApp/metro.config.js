const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { withSettings } = require('../../scripts/bundlerSettings');

const config = withSettings(getDefaultConfig(__dirname));
config.watchFolders = [join(__dirname, '../..')];

module.exports = config;
