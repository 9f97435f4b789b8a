import { trackError } from '#/analytics/errors';
import { asyncStore } from '#/platform/asyncStore';
import { storedKey } from '#/platform/secureStore/storedKey';
import { isSealed, seal, unseal } from '#/platform/textCipher';

import { mmkvService } from '../storage/mmkvService';

const MIRROR_PREFIX = '@MemoryStorage:';

/** The client itself keeps these under the same prefix while its hosted page is open, and reads them as it wrote them. */
const HOSTED_PAGE_MARK = /\.(oauth|inflightOAuth)\w*$/;

const store = () => mmkvService.getStorage('amplify');
const mirrorKey = () => storedKey('identity-mirror');

/**
 * The identity client's items, the session's tokens among them. The named store "amplify" is the copy that counts; the
 * asynchronous store mirrors it, for devices where the first is empty. Both are encrypted.
 */
export class AmplifyAsyncStorage {
  private static memory = new Map<string, string>();
  private static loading: Promise<void> | undefined;

  static setItem(key: string, value: string): string | undefined {
    if (!value) return undefined;
    store().set(key, value);
    writeMirror(key, value);
    this.memory.set(key, value);
    return value;
  }

  static getItem(key: string): string | undefined {
    return store().getString(key) ?? this.memory.get(key);
  }

  static removeItem(key: string): void {
    store().delete(key);
    asyncStore.removeItem(MIRROR_PREFIX + key).catch(trackError);
    this.memory.delete(key);
  }

  /** Forgets what is in memory; the stored copies stay. */
  static clear(): void {
    this.memory = new Map();
  }

  /** Leaves no item anywhere on the device, and gives those that were there. */
  static async removeAll(): Promise<Map<string, string>> {
    const items = new Map(this.memory);
    for (const key of store().getAllKeys()) items.set(key, store().getString(key) ?? '');
    store().clearAll();
    this.clear();
    await asyncStore.multiRemove(await mirroredKeys());
    return items;
  }

  /** To be awaited before the first read. */
  static load(): Promise<void> {
    return (this.loading ??= this.sync().catch(trackError));
  }

  static async sync(): Promise<void> {
    const mirror = sealMirror();
    if (store().getAllKeys().length > 0) {
      mirror.catch(trackError);
      return;
    }
    for (const [key, text] of await mirror) {
      const value = isSealed(text) ? unseal(text, mirrorKey()) : text;
      if (value) this.memory.set(key, value);
    }
  }
}

function writeMirror(key: string, value: string): void {
  asyncStore.setItem(MIRROR_PREFIX + key, seal(value, mirrorKey())).catch(trackError);
}

async function mirroredKeys(): Promise<string[]> {
  return (await asyncStore.getAllKeys()).filter((key) => key.startsWith(MIRROR_PREFIX));
}

/** The mirrored items as they lie there. Those that an earlier version left in clear are written back encrypted. */
async function sealMirror(): Promise<[key: string, text: string][]> {
  const entries = await asyncStore.multiGet(await mirroredKeys());
  return entries.flatMap(([mirrorName, text]) => {
    const key = mirrorName.slice(MIRROR_PREFIX.length);
    if (!text || HOSTED_PAGE_MARK.test(key)) return [];
    if (!isSealed(text)) writeMirror(key, text);
    return [[key, text]];
  });
}
