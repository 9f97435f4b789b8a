import { runInNewContext } from 'node:vm';

import { dealOutModules } from './startFiles';

const start = `//# sourceURL=index.js
__d(function(g,r,i,a,m,e,d){m.exports=[r(d[0]),r(d[1])]},1,[2,10]);
__d(function(e,n,t,o,u,c,s){u.exports=()=>n(s[0])(s[1],s.paths)},2,{"0":3,"1":12,"2":20,"paths":{"20":"/screen.js"}});
__d(function(g,r,i,a,m,e,d){m.exports=(id,paths)=>paths[id]},3);
__r(1);`;
const shared = `__d(function(g,r,i,a,m,e,d){m.exports=r(d[0])},10,[11,null]);
__d(function(g,r,i,a,m,e,d){m.exports='needed\\n'},11,[]);
__d(function(g,r,i,a,m,e,d){m.exports='later'},12,[]);`;

test('the start gets what it needs of the shared modules and knows where the others lie', () => {
  let rest = '';
  const keepRest = (script: string) => {
    rest = script;
    return '/later.js';
  };
  const { parts, runs } = dealOutModules({ start: [start], shared }, 2, keepRest);
  expect(parts).toHaveLength(2);
  expect(parts.every(Boolean)).toBe(true);
  expect(rest).toMatch(/^__d\(.*'later'},12,\[\]\);$/);

  const modules = new Map<number, unknown[]>();
  const require = (id: number): unknown => {
    const [factory, needs] = modules.get(id) as [(...values: unknown[]) => void, unknown];
    const module = { exports: {} };
    factory(null, require, null, null, module, module.exports, needs);
    return module.exports;
  };
  let started: unknown;
  const define = (factory: unknown, id: number, needs: unknown) => void modules.set(id, [factory, needs]);
  runInNewContext([...parts, runs].join('\n'), { __d: define, __r: (id: number) => (started = require(id)) });
  const [findLater, needed] = started as [() => string, string];
  expect(needed).toBe('needed\n');
  expect(findLater()).toBe('/later.js');
});

test('a build of another form is refused, not broken', () => {
  expect(() => dealOutModules({ start: ['(()=>{})()'], shared }, 2, String)).toThrow('no longer writes');
});
