import { sampleAccounts, startDemoBackend } from '../demo/server';
import { browserBuildFolder, buildForBrowser } from './webBuild';

const port = Number(process.env.PORT ?? 4600);

start().catch((error: NodeJS.ErrnoException) => {
  const isPortTaken = error.code === 'EADDRINUSE';
  console.error(isPortTaken ? `Port ${port} is taken by another program. Choose another one: PORT=${port + 1} npm start` : error.message);
  process.exit(1);
});

async function start(): Promise<void> {
  // The port is taken first, so that nobody waits for a build that cannot be served.
  const backend = await startDemoBackend({ port, webRoot: browserBuildFolder() });
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void backend.stop().finally(() => process.exit(0)));
  }

  console.log('Building the app (about a minute after a change, at once otherwise) …');
  await buildForBrowser();

  console.log(`\nZorvane runs at ${backend.origin}\n`);
  for (const { email, password, description } of sampleAccounts()) {
    console.log(`  ${email.padEnd(26)} ${password.padEnd(14)} ${description}`);
  }
  console.log(`\nMail it "sends": ${backend.origin}/mailbox   Switches: ${backend.origin}/demo   Ctrl-C ends it.`);
}
