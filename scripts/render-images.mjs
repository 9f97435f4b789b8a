// Renders the PNG files that the app shows from the drawing beside each: phones don't read SVG, and browsers take long for it.
//   node scripts/render-images.mjs [name …]
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { Resvg } from '@resvg/resvg-js';

/** Pictures that screens show come in the densities of phones, by the ending of the file's name. */
const densities = { 'src/img': { '': 1, '@3x': 3 }, 'src/assets': { '': 1 } };

const wanted = process.argv.slice(2);
const drawingsIn = (folder) =>
  readdirSync(folder)
    .filter((file) => file.endsWith('.svg'))
    .map((file) => file.slice(0, -'.svg'.length))
    .filter((name) => wanted.length === 0 || wanted.includes(name));

const render = (folder, name) => {
  const drawing = readFileSync(join(folder, `${name}.svg`), 'utf8');
  for (const [ending, zoom] of Object.entries(densities[folder])) {
    const picture = new Resvg(drawing, { fitTo: { mode: 'zoom', value: zoom } }).render();
    writeFileSync(join(folder, `${name}${ending}.png`), picture.asPng());
  }
};

for (const folder of Object.keys(densities)) {
  const names = drawingsIn(folder);
  names.forEach((name) => render(folder, name));
  console.log(`${folder}: ${names.length} pictures rendered.`);
}
