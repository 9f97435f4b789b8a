import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { join, resolve } from 'node:path';

/*
 * Folders that take long to make and serve many runs. A run that makes or uses one has a folder of its own beside it, named
 * after its process: there the new one is made, and afterwards it says, empty, that somebody uses the other.
 */
const cacheFolder = '.cache/made';
const UNUSED_KEPT = 4;

export const cachedFolder = (name: string) => resolve(cacheFolder, name);

/**
 * Gives the folder of this name, filled unless it is there already. It appears when it is whole, whoever is stopped on the
 * way or makes it at the same time, and stays while this process runs.
 */
export async function makeOnce(name: string, fill: (folder: string) => Promise<void>): Promise<string> {
  const folder = cachedFolder(name);
  const own = `${folder}+${process.pid}`;
  emptyFolder(own);
  if (!existsSync(folder)) {
    await fill(own);
    if (!existsSync(folder)) renameSync(own, folder);
    emptyFolder(own);
  }
  utimesSync(folder, new Date(), new Date());
  removeUnused();
  return folder;
}

function emptyFolder(folder: string): void {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
}

/** What ended processes have left goes, and so do the folders that nobody has used for longest. */
function removeUnused(): void {
  const entries = readdirSync(cacheFolder);
  const ended = entries.filter((entry) => entry.includes('+') && !isRunning(Number(entry.split('+')[1])));
  const isUsed = (name: string) => entries.some((entry) => entry.startsWith(`${name}+`) && !ended.includes(entry));
  const unused = entries.filter((entry) => !entry.includes('+') && !isUsed(entry));
  unused.sort((one, other) => lastUse(other) - lastUse(one));
  for (const entry of [...ended, ...unused.slice(UNUSED_KEPT)]) rmSync(join(cacheFolder, entry), { recursive: true, force: true });
}

// Another run may have removed it just now.
const lastUse = (entry: string) => statSync(join(cacheFolder, entry), { throwIfNoEntry: false })?.mtimeMs ?? 0;

function isRunning(processId: number): boolean {
  try {
    return process.kill(processId, 0);
  } catch (error) {
    // Somebody else's process can't be asked, but is there.
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
