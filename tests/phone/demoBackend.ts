import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';

/** The backend ends with the process that has started it, however that ends. */
const SERVER = `
  process.stdin.resume().on('end', () => process.exit());
  require('./demo/server').startDemoBackend({ port: 0 });
`;

let server: ChildProcess | undefined;

/** Gives its address. It runs beside the tests: a phone's scripts know less of texts and addresses than a server needs. */
export async function startDemoBackend(): Promise<string> {
  server = spawn(process.execPath, ['--import', 'tsx', '--eval', SERVER], { stdio: ['pipe', 'pipe', 'inherit'] });
  const failure = once(server, 'exit').then(() => Promise.reject(new Error('The demo backend has not started.')));
  const [announcement] = await Promise.race([once(server.stdout ?? server, 'data'), failure]);
  failure.catch(() => {});
  return /http:\/\/[\d.:]+\d/.exec(String(announcement))?.[0] ?? '';
}

export function stopDemoBackend(): void {
  server?.stdin?.end();
}
