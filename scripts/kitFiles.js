const kit = require('react-native-paper/lib/mappings.json');

/** Where each member of the component kit lies. Its own list lacks the themes, and what it lacks loads the whole kit. */
module.exports = {
  ...kit,
  mappings: { ...kit.mappings, MD2LightTheme: { path: 'lib/module/styles/themes/v2/LightTheme', name: 'MD2LightTheme' } },
};
