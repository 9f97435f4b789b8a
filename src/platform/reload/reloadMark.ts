import { openKeyValueStore } from '../keyValueStore';

const RELOADED_AT = 'reloaded-at';
const LONGEST_RELOAD_MS = 10_000;

const openStore = () => openKeyValueStore('reload');

export function markReload(): void {
  openStore().set(RELOADED_AT, Date.now());
}

/** Whether these scripts have taken the place of others: what opened the app has been dealt with then. */
export function isReloaded(): boolean {
  return Date.now() - (openStore().getNumber(RELOADED_AT) ?? 0) < LONGEST_RELOAD_MS;
}
