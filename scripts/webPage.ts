import { createHash } from 'node:crypto';
import { cpSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { makeAppIconFonts } from './appIcons';
import { dealOutModules, loadFirst } from './startFiles';

const scriptsFolder = '_expo/static/js/web';

/** Nearly every start shows these screens. */
const firstScreens = ['AuthLoadingScreen', 'BottomTabNavigator', 'Home'];

/**
 * Where the start's files begin. The first are small, so that the browser has something to run while it compiles the others.
 * More files make no start faster.
 */
const startPlaces = [0, 0.03, 0.2, 0.5];

const fontsFolder = 'node_modules/@fontsource-variable/inter/files';
const fonts = ['inter-latin-wght-normal.woff2', 'inter-latin-wght-italic.woff2'];

/** Browsers that know it compile the whole script while it loads, not each function when it is first called. */
const compileHint = '//# allFunctionsCalledOnLoad\n';

export function hintCompiler(folder: string): void {
  const scripts = join(folder, scriptsFolder);
  for (const file of readdirSync(scripts).filter((name) => name.endsWith('.js'))) {
    writeFileSync(join(scripts, file), compileHint + readFileSync(join(scripts, file), 'utf8'));
  }
}

/** Gives the exported page its fonts, and the start of the app only the code that its first screens need. */
export async function finishPage(folder: string): Promise<void> {
  for (const font of fonts) cpSync(join(fontsFolder, font), join(folder, 'fonts', font));
  for (const { family, font } of await makeAppIconFonts()) writeFileSync(join(folder, 'fonts', `${family}.woff2`), font);
  divideStart(folder);
}

function divideStart(folder: string): void {
  const scripts = join(folder, scriptsFolder);
  const files = readdirSync(scripts);
  const find = (name: string) => files.find((file) => file.startsWith(`${name}-`) && file.endsWith('.js')) ?? '';
  const read = (file: string) => readFileSync(join(scripts, file), 'utf8').replace(compileHint, '');
  const write = (name: string, text: string) => {
    const file = `${name}-${createHash('md5').update(text).digest('hex')}.js`;
    writeFileSync(join(scripts, file), compileHint + text);
    return `/${scriptsFolder}/${file}`;
  };

  const replaced = [find('__common'), find('index'), find('__expo-metro-runtime')];
  const [shared = '', index = '', runtime = ''] = replaced.map(read);
  const start = [...firstScreens.map(find).map(read), index];
  let rest = '';
  const keepRest = (script: string) => (rest = write('later', script));
  const [first, ...others] = dealOutModules({ start, shared }, startPlaces, keepRest);
  const parts = [[runtime, loadFirst(rest), first].join('\n'), ...others];
  const tags = parts.map((part, place) => `<script src="${write(`start${place}`, part)}" defer></script>`).join('');

  const page = join(folder, 'index.html');
  const isReplaced = (tag: string) => replaced.some((file) => tag.includes(file));
  const html = readFileSync(page, 'utf8').replace(/<script[^>]+><\/script>/g, (tag) => (isReplaced(tag) ? '' : tag));
  writeFileSync(page, html.replace(/(?=\s*<\/body>)/, tags));
  for (const file of replaced) rmSync(join(scripts, file));
}
