/** A part of what the browser keeps for the app: texts under names. */
export interface TextStore {
  get(name: string): string | null;
  set(name: string, text: string): void;
  delete(name: string): void;
  names(): string[];
}

/** Where the browser keeps nothing (tests, blocked storage), the texts last as long as the page. */
const storage = browserStorage() ?? memoryStorage();

export function openTextStore(part: string): TextStore {
  const prefix = `${part}/`;
  return {
    get: (name) => storage.get(prefix + name),
    set: (name, text) => storage.set(prefix + name, text),
    delete: (name) => storage.delete(prefix + name),
    names: () =>
      storage
        .names()
        .filter((name) => name.startsWith(prefix))
        .map((name) => name.slice(prefix.length)),
  };
}

function browserStorage(): TextStore | undefined {
  try {
    const { localStorage } = globalThis;
    if (!localStorage) return undefined;
    return {
      get: (name) => localStorage.getItem(name),
      set: (name, text) => localStorage.setItem(name, text),
      delete: (name) => localStorage.removeItem(name),
      names: () => Object.keys(localStorage),
    };
  } catch {
    return undefined;
  }
}

function memoryStorage(): TextStore {
  const texts = new Map<string, string>();
  return {
    get: (name) => texts.get(name) ?? null,
    set: (name, text) => texts.set(name, text),
    delete: (name) => texts.delete(name),
    names: () => [...texts.keys()],
  };
}
