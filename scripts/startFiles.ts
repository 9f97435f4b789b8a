/*
 * The bundler gathers whatever two lazily loaded screens share in one file, and loads that before the app starts. Here
 * its modules are dealt out anew: those that the first screens need go into files that a browser compiles side by side,
 * and runs while it still compiles the next; the others wait for the first screen that is loaded later.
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

/**
 * Gives the start in parts that begin at these places of the code, from 0 to 1. `keepRest` gets the shared modules that
 * the start can do without, and tells their path.
 */
export function dealOutModules({ start, shared }: Scripts, places: number[], keepRest: (script: string) => string): string[] {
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

  const modules = new Map(started.map((module) => [module.id, module]));
  const entries = runs.map((run) => Number(/\d+/.exec(run)));
  const circles = inRunningOrder(modules, [...entries, ...modules.keys()]);
  // The last entry is the app: it runs when all is there, and so does what it loads on the way.
  const app = circles.findIndex((circle) => circle.some(({ id }) => id === entries.at(-1)));
  const texts = circles.map((circle, place) => {
    const definitions = circle.map(writeModule).join('\n');
    return place < app ? `${definitions}\n__r(${circle[0]?.id});` : definitions;
  });
  return divide([...texts, ...runs], places);
}

/**
 * The script that makes every file that the app loads later wait for this one. Were they asked for side by side, a screen
 * could run before the modules that it needs are there, and then it stays broken. The bundler's loader asks for each once.
 */
export const loadFirst = (path: string) => `{
let load;
Object.defineProperty(globalThis, '__loadBundleAsync', {
  get: () => load && ((wanted) => load('${path}').then(() => load(wanted))),
  set: (given) => { load = given; },
});
}`;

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

/** Each module after those that it needs. Those that need one another stand together, the first to be asked for in front. */
function inRunningOrder(modules: Map<number, Module>, wanted: number[]): Module[][] {
  const circles: Module[][] = [];
  const open: Module[] = [];
  const places = new Map<number, number>();

  /** Gives the lowest open place that the module's needs lead back to. */
  function visit(id: number | null): number {
    const module = id !== null && modules.get(id);
    if (!module) return Infinity;
    const known = places.get(module.id);
    if (known !== undefined) return known;

    const place = open.push(module) - 1;
    places.set(module.id, place);
    const needs = Object.entries(module.needs).filter(([at]) => !module.lazyPlaces.has(at));
    const lowest = Math.min(place, ...needs.map(([, need]) => visit(need)));
    if (lowest < place) return lowest;
    const circle = open.splice(place);
    circle.forEach((member) => places.set(member.id, Infinity));
    circles.push(circle);
    return Infinity;
  }

  wanted.forEach(visit);
  return circles;
}

function divide(texts: string[], places: number[]): string[] {
  const total = texts.reduce((sum, { length }) => sum + length, 0);
  const parts = places.map((): string[] => []);
  let before = 0;
  for (const text of texts) {
    parts[places.findLastIndex((place) => place * total <= before)]?.push(text);
    before += text.length;
  }
  return parts.map((part) => part.join('\n'));
}
