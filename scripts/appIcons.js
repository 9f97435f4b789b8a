/*
 * The icon fonts and their lists of names are large. Browsers get the few icons that the code names with the page, and the
 * fonts as a whole only when server content names another.
 */
const { mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');

/** Native builds load the bundler's settings from elsewhere. */
const root = dirname(require.resolve('../package.json'));
const packages = { MaterialDesignIcons: 'material-design-icons', MaterialIcons: 'material-icons' };
const codeFolders = ['src', 'node_modules/react-native-paper/lib/module'];

const readFont = (family, folder, ending) =>
  readFileSync(join(root, 'node_modules/@react-native-vector-icons', packages[family], folder, `${family}.${ending}`));

/** Stands in for `src/design/icons/appGlyphs.ts`. */
exports.appGlyphsFile = join(root, '.cache/appGlyphs.js');

exports.writeAppGlyphs = () => {
  const names = new Set(codeFolders.flatMap((folder) => readCode(folder).match(/(?<=['"])[a-z][\w-]*(?=['"])/g)));
  const glyphs = Object.keys(packages).map((family) => {
    const all = Object.entries(JSON.parse(readFont(family, 'glyphmaps', 'json')));
    return [family, Object.fromEntries(all.filter(([name]) => names.has(name)))];
  });
  mkdirSync(dirname(exports.appGlyphsFile), { recursive: true });
  writeFileSync(exports.appGlyphsFile, `exports.appGlyphs = ${JSON.stringify(Object.fromEntries(glyphs))};`);
};

function readCode(folder) {
  // Patients never open the screens for staff.
  const files = readdirSync(join(root, folder), { recursive: true }).filter((file) => /^(?!internal\b).*\.[jt]sx?$/.test(file));
  return files.map((file) => readFileSync(join(root, folder, file), 'utf8')).join('\n');
}

/** Each icon font with nothing but the glyphs of that file. */
exports.makeAppIconFonts = () => {
  const subsetFont = require('subset-font');
  const { appGlyphs } = require(exports.appGlyphsFile);
  return Promise.all(
    Object.entries(appGlyphs).map(async ([family, glyphs]) => ({
      family,
      font: await subsetFont(readFont(family, 'fonts', 'ttf'), String.fromCodePoint(...Object.values(glyphs)), {
        targetFormat: 'woff2',
      }),
    })),
  );
};
