import { askDemo, keepAsking } from '../demoPolling';
import { openKeyValueStore } from '../keyValueStore';
import { createListeners } from '../listeners';
import type { FlagClient, FlagReading } from './types';

type FlagValues = Record<string, boolean | string>;

const remembered = openKeyValueStore('demo-flags');
const changes = createListeners<string>();
let values = JSON.parse(remembered.getString('values') ?? '{}') as FlagValues;
let isOffline = false;

/** The flags that the demo backend's page has turned on or off; all others give their default. */
export const localFlags: FlagClient = {
  async start() {
    void readDemoFlags();
    keepAsking(readDemoFlags);
  },
  readBoolean: (key, defaultValue) => reading(values[key], defaultValue),
  readString: (key, defaultValue) => reading(values[key], defaultValue),
  async identify() {},
  isInitialized: () => true,
  isOffline: () => isOffline,
  setOffline() {
    isOffline = true;
  },
  setOnline() {
    isOffline = false;
  },
  onChange: (key, listener) => changes.add((changed) => changed === key && listener()),
};

/** Takes these flags in place of those known before. */
export function setLocalFlags(next: FlagValues): void {
  const previous = values;
  values = next;
  remembered.set('values', JSON.stringify(next));
  const changed = Object.keys({ ...previous, ...next }).filter((key) => previous[key] !== next[key]);
  changed.forEach(changes.tell);
}

/** GET /api/demo/flags answers `{ [key]: boolean | string }`, without asking who wants to know. */
async function readDemoFlags(): Promise<void> {
  const flags = await askDemo<FlagValues>('/flags');
  if (flags) setLocalFlags(flags);
}

function reading<Value extends boolean | string>(
  known: boolean | string | undefined,
  defaultValue: Value,
): FlagReading<Value> {
  if (typeof known !== typeof defaultValue) return { value: defaultValue, errorKind: 'FLAG_NOT_FOUND' };
  return { value: known as Value };
}
