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
  appendTo(form, field, { path, name, type }) {
    const content = contents.get(path);
    if (!content) throw new Error(`There is no file ${path}`);
    form.append(field, new File([content], name, { type }));
  },
  async fetchAsBase64(url) {
    const response = await fetch(url);
    if (!response.ok) throw new Error(`The address answered with status ${response.status}`);
    const bytes = new Uint8Array(await response.arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  },
};

export const readLocalFile = (path: string) => contents.get(path);
