import { openTextStore } from '../browserStorage';
import { storedKey } from '../secureStore/storedKey';
import { isSealed, seal, unseal } from '../textCipher';
import type { KeyValueStore, OpenKeyValueStore } from './types';

type Value = string | number | boolean;

/** Stores whose content is read already, until somebody opens them. */
const openedAhead = new Map<string, KeyValueStore>();

export const openLocalKeyValueStore: OpenKeyValueStore = (id, options) => {
  const opened = openedAhead.get(id);
  openedAhead.delete(id);
  return opened ?? openStore(id, options);
};

/** Decrypts these entries of an encrypted store, or all, before the app asks for them. */
export function readStoreAhead(id: string, names?: string[]): void {
  const store = openStore(id, { encrypted: true });
  (names ?? store.getAllKeys()).forEach(store.contains);
  openedAhead.set(id, store);
}

const openStore: OpenKeyValueStore = (id, { encrypted = false } = {}) => {
  const texts = openTextStore(`store/${id}`);
  /** What has been read or written, beside the text that lies in the browser for it: decrypting takes long. */
  const known = new Map<string, { stored: string; value: Value }>();

  function write(name: string, value: Value): void {
    const text = JSON.stringify(value);
    const stored = encrypted ? seal(text, storedKey('stores')) : text;
    texts.set(name, stored);
    known.set(name, { stored, value });
  }

  function read(name: string): Value | undefined {
    const stored = texts.get(name);
    if (stored === null) return undefined;
    const last = known.get(name);
    if (last?.stored === stored) return last.value;
    const text = isSealed(stored) ? unseal(stored, storedKey('stores')) : stored;
    if (text === undefined) return undefined;
    const value = valueIn(text);
    if (value === undefined) return undefined;
    if (encrypted && !isSealed(stored)) write(name, value);
    else known.set(name, { stored, value });
    return value;
  }

  function remove(name: string): void {
    texts.delete(name);
    known.delete(name);
  }

  const contains = (name: string) => read(name) !== undefined;

  return {
    getString: (name) => ofType('string', read(name)),
    getNumber: (name) => ofType('number', read(name)),
    getBoolean: (name) => ofType('boolean', read(name)),
    set: write,
    delete: remove,
    contains,
    getAllKeys: () => texts.names().filter(contains),
    clearAll: () => texts.names().forEach(remove),
  };
};

/** Nothing for a text that no store has written. */
function valueIn(text: string): Value | undefined {
  try {
    return JSON.parse(text) as Value;
  } catch {
    return undefined;
  }
}

interface ValueTypes {
  string: string;
  number: number;
  boolean: boolean;
}

function ofType<Type extends keyof ValueTypes>(type: Type, value: Value | undefined): ValueTypes[Type] | undefined {
  return typeof value === type ? (value as ValueTypes[Type]) : undefined;
}
