import type { Files } from './types';

const contents = new Map<string, Uint8Array<ArrayBuffer>>();

export const localFiles: Files = {
  temporaryDirectory: '/tmp',
  async writeBase64(path, base64) {
    contents.set(
      path,
      Uint8Array.from(atob(base64), (character) => character.charCodeAt(0)),
    );
  },
  async deleteFile(path) {
    if (!contents.delete(path)) throw new Error(`There is no file ${path}`);
  },
  async fetchAsBase64(url) {
    const response = await fetch(url);
    if (!response.ok) throw new Error(`The address answered with status ${response.status}`);
    const bytes = new Uint8Array(await response.arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  },
};

export const readLocalFile = (path: string) => contents.get(path);
