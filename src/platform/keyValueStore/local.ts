import { openTextStore } from '../browserStorage';
import { storedKey } from '../secureStore/storedKey';
import { isSealed, seal, unseal } from '../textCipher';
import type { OpenKeyValueStore } from './types';

type Value = string | number | boolean;

export const openLocalKeyValueStore: OpenKeyValueStore = (id, { encrypted = false } = {}) => {
  const texts = openTextStore(`store/${id}`);

  function write(name: string, value: Value): void {
    const text = JSON.stringify(value);
    texts.set(name, encrypted ? seal(text, storedKey('stores')) : text);
  }

  function read(name: string): Value | undefined {
    const stored = texts.get(name);
    if (stored === null) return undefined;
    const text = isSealed(stored) ? unseal(stored, storedKey('stores')) : stored;
    if (text === undefined) return undefined;
    const value = JSON.parse(text) as Value;
    if (encrypted && !isSealed(stored)) write(name, value);
    return value;
  }

  const contains = (name: string) => read(name) !== undefined;

  return {
    getString: (name) => ofType('string', read(name)),
    getNumber: (name) => ofType('number', read(name)),
    getBoolean: (name) => ofType('boolean', read(name)),
    set: write,
    delete: texts.delete,
    contains,
    getAllKeys: () => texts.names().filter(contains),
    clearAll: () => texts.names().forEach(texts.delete),
  };
};

interface ValueTypes {
  string: string;
  number: number;
  boolean: boolean;
}

function ofType<Type extends keyof ValueTypes>(type: Type, value: Value | undefined): ValueTypes[Type] | undefined {
  return typeof value === type ? (value as ValueTypes[Type]) : undefined;
}
