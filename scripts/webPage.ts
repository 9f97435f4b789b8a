import { cpSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const scriptsFolder = '_expo/static/js/web';

/** Nearly every start shows these screens: their files come beside the app's own, not after it. */
const firstScreens = ['AuthLoadingScreen', 'BottomTabNavigator', 'Home'];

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

/** Gives the exported page what its first screens need, so that it is asked for at once. */
export function finishPage(folder: string): void {
  for (const font of fonts) cpSync(join(fontsFolder, font), join(folder, 'fonts', font));

  const scripts = readdirSync(join(folder, scriptsFolder)).filter(
    (file) => file.endsWith('.js') && firstScreens.some((screen) => file.startsWith(`${screen}-`)),
  );
  const tags = scripts.map((file) => `<script src="/${scriptsFolder}/${file}" defer></script>`).join('');
  const page = join(folder, 'index.html');
  // The last script is the one that starts the app.
  writeFileSync(page, readFileSync(page, 'utf8').replace(/<script[^>]+><\/script>(?=\s*<\/body>)/, (start) => tags + start));
}
