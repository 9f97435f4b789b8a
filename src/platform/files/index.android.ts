import { File, Paths } from 'expo-file-system';

import { random } from '../random';
import type { Files } from './types';

const SCHEME = 'file://';

export const files: Files = {
  get temporaryDirectory() {
    return Paths.cache.uri.replace(SCHEME, '').replace(/\/$/, '');
  },
  async writeBase64(path, base64) {
    new File(SCHEME + path).write(base64, { encoding: 'base64' });
  },
  async deleteFile(path) {
    new File(SCHEME + path).delete();
  },
  appendTo(form, field, { path, name, type }) {
    // The phone's forms take a file by its address.
    form.append(field, Object({ uri: SCHEME + path, name, type }));
  },
  async fetchAsBase64(url) {
    const file = await File.downloadFileAsync(url, new File(Paths.cache, random.uuid()));
    try {
      return await file.base64();
    } finally {
      file.delete();
    }
  },
};
