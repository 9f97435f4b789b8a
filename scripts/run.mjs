// `node scripts/run.mjs FILE …` runs a script of this project or a package's program, and first installs what is missing.
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';

import './ensureInstalled.mjs';

const file = resolve(process.argv[2]);
process.argv.splice(1, 2, file);
if (file.endsWith('.ts')) await import('tsx');
await import(pathToFileURL(file));
