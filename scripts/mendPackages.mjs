// React Native's code generator, which each Android build runs, refuses a type of this package. Runs after every installation.
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';

const file = 'node_modules/@iterable/react-native-sdk/src/api/NativeRNIterableAPI.ts';
const refused = ' | string[] }';
const mended = ' /* | string[] */ }';

const code = existsSync(file) ? readFileSync(file, 'utf8') : '';
if (code.includes(refused)) {
  // A new file takes its place: copies of the packages may share the old one.
  const copy = `${file}.${process.pid}`;
  writeFileSync(copy, code.replaceAll(refused, mended));
  renameSync(copy, file);
} else if (!code.includes(mended)) {
  console.warn('@iterable/react-native-sdk has nothing to mend any more: scripts/mendPackages.mjs can go.');
}
