import { runInNewContext } from 'node:vm';

import { dealOutModules, loadFirst } from './startFiles';

const start = `//# sourceURL=index.js
__d(function(g,r,i,a,m,e,d){ran.push(1);m.exports=[r(d[0]),r(d[1])]},1,[2,10]);
__d(function(e,n,t,o,u,c,s){ran.push(2);u.exports=()=>n(s[0])(s[1],s.paths)},2,{"0":3,"1":12,"2":20,"paths":{"20":"/screen.js"}});
__d(function(g,r,i,a,m,e,d){m.exports=(id,paths)=>paths[id]},3);
__r(1);`;
const shared = `__d(function(g,r,i,a,m,e,d){ran.push(10);m.exports=r(d[0])},10,[11,null]);
__d(function(g,r,i,a,m,e,d){r(d[0]);ran.push(11);m.exports='needed\\n'},11,[10]);
__d(function(g,r,i,a,m,e,d){m.exports='later'},12,[]);`;

function deal() {
  let rest = '';
  const keepRest = (script: string) => {
    rest = script;
    return '/later.js';
  };
  return { parts: dealOutModules({ start: [start], shared }, [0, 0.5], keepRest), rest };
}

/** Runs the scripts as a browser does. Gives what the last one exports, and the order in which the modules ran. */
function run(scripts: string[]) {
  const modules = new Map<number, [(...values: unknown[]) => void, unknown]>();
  const loaded = new Map<number, { exports: unknown }>();
  const require = (id: number): unknown => {
    const known = loaded.get(id);
    if (known) return known.exports;
    const definition = modules.get(id);
    if (!definition) throw new Error(`${id} isn't there yet.`);
    const [factory, needs] = definition;
    const module = { exports: {} };
    loaded.set(id, module);
    factory(null, require, null, null, module, module.exports, needs);
    return module.exports;
  };
  const ran: number[] = [];
  let last: unknown;
  const context = {
    ran,
    __d: (factory: () => void, id: number, needs: unknown) => modules.set(id, [factory, needs]),
    __r: (id: number) => (last = require(id)),
  };
  const counts = scripts.map((script) => {
    runInNewContext(script, context);
    return ran.length;
  });
  return { last, ran, counts };
}

test('the start gets what it needs of the shared modules and knows where the others lie', () => {
  const { parts, rest } = deal();
  expect(rest).toMatch(/^__d\(.*'later'},12,\[\]\);$/);
  const [findLater, needed] = run(parts).last as [() => string, string];
  expect(needed).toBe('needed\n');
  expect(findLater()).toBe('/later.js');
});

test('modules run as soon as all that they need is there, circles in the order in which they were asked for', () => {
  const { ran, counts } = run(deal().parts);
  expect(ran).toEqual([2, 10, 11, 1]);
  expect(counts).toEqual([3, 4]);
});

test('a build of another form is refused, not broken', () => {
  expect(() => dealOutModules({ start: ['(()=>{})()'], shared }, [0], String)).toThrow('no longer writes');
});

test('a screen is asked for once the modules that it shares with others are there', async () => {
  const asked: string[] = [];
  let finishFirst = () => {};
  const context = {} as { __loadBundleAsync: (path: string) => Promise<void> };
  runInNewContext(loadFirst('/later.js'), context);
  context.__loadBundleAsync = (path) => {
    asked.push(path);
    return path === '/later.js' ? new Promise((resolve) => (finishFirst = resolve)) : Promise.resolve();
  };
  const screen = context.__loadBundleAsync('/screen.js');
  await Promise.resolve();
  expect(asked).toEqual(['/later.js']);
  finishFirst();
  await screen;
  expect(asked).toEqual(['/later.js', '/screen.js']);
});
