/*
 * The bundler gathers whatever two lazily loaded screens share in one file, and loads that before the app starts. Here
 * its modules are dealt out anew: those that the first screens need go into files of equal size, which a browser compiles
 * side by side; the others wait for the first screen that is loaded later.
 */

interface Module {
  id: number;
  /** Its definition up to the id. */
  code: string;
  /** By place; null for a package that isn't installed. */
  needs: Record<string, number | null>;
  /** Where those lie that are loaded when they are first asked for. */
  paths: Record<string, string>;
  lazyPlaces: Set<string | undefined>;
}

/** What a bundler's script holds besides comments: `__d(function, id, needs);` defines a module, `__r(id);` runs one. */
const STATEMENT = /^(?=__[dr]\()/m;
const DEFINITION_END = /,(\d+)(?:,(\[[\w,]*\]|\{"0":[^{}]*(?:\{[^{}]*\})?\}))?\);$/;
/** `import()` of the need at this place. */
const LAZY_IMPORT = /\(\w+\[(\d+)\],\w+\.paths/g;
const COMMENT_LINE = /^\/\/#.*\n?/gm;

interface Scripts {
  /** Those that the start runs; the shared one serves them and all others. */
  start: string[];
  shared: string;
}

/** Gives the start in so many parts, and what runs it. `keepRest` gets the shared modules that it can do without, and tells their path. */
export function dealOutModules({ start, shared }: Scripts, count: number, keepRest: (script: string) => string) {
  const statements = start.flatMap(readStatements);
  const started = statements.filter(isDefinition).map(readModule);
  const runs = statements.filter((statement) => !isDefinition(statement));
  if (!started.length || !runs.length) throw new Error('The bundler no longer writes its files as this step expects.');

  const rest = new Map(readStatements(shared).map(readModule).map((module) => [module.id, module]));
  for (const { needs, lazyPlaces } of started) {
    for (const [place, id] of Object.entries(needs)) {
      const needed = id !== null && !lazyPlaces.has(place) && rest.get(id);
      // The list grows while it is read: what is needed has needs of its own.
      if (needed && rest.delete(needed.id)) started.push(needed);
    }
  }

  const path = keepRest([...rest.values()].map(writeModule).join('\n'));
  for (const { needs, paths, lazyPlaces } of started) {
    for (const place of lazyPlaces) {
      const id = place && needs[place];
      if (id && rest.has(id)) paths[id] = path;
    }
  }
  return { parts: divide(started.map(writeModule), count), runs: runs.join('\n') };
}

const isDefinition = (statement: string) => statement.startsWith('__d(');

function readStatements(script: string): string[] {
  const [, ...statements] = `\n${script.replace(COMMENT_LINE, '')}`.split(STATEMENT);
  return statements.map((statement) => statement.trim());
}

function readModule(text: string): Module {
  const end = DEFINITION_END.exec(text);
  if (!end) throw new Error(`This is no module: … ${text.slice(-200)}`);
  const { paths = {}, ...needs } = JSON.parse(end[2] ?? '[]') as Module['needs'] & Partial<Pick<Module, 'paths'>>;
  const lazyPlaces = new Set([...text.matchAll(LAZY_IMPORT)].map(([, place]) => place));
  return { id: Number(end[1]), code: text.slice(0, end.index), needs, paths, lazyPlaces };
}

function writeModule({ id, code, needs, paths }: Module): string {
  const list = Object.keys(paths).length ? { ...needs, paths } : Object.values(needs);
  return `${code},${id},${JSON.stringify(list)});`;
}

function divide(texts: string[], count: number): string[] {
  const total = texts.reduce((sum, { length }) => sum + length, 0);
  const parts: string[][] = Array.from({ length: count }, () => []);
  let before = 0;
  for (const text of texts) {
    parts[Math.floor((before / total) * count)]?.push(text);
    before += text.length;
  }
  return parts.map((part) => part.join('\n'));
}
