import { readFileSync } from 'node:fs';

/** The outline of a Material Symbol on its 960 grid, as the app's menus expect it. */
export function symbolPath(name: string): string {
  const file = require.resolve(`@material-symbols/svg-400/rounded/${name}.svg`);
  return / d="([^"]+)"/.exec(readFileSync(file, 'utf8'))?.[1] ?? '';
}
