import { openTextStore } from '../browserStorage';
import type { AsyncStore } from './types';

const texts = openTextStore('async');

export const localAsyncStore: AsyncStore = {
  getItem: async (key) => texts.get(key),
  setItem: async (key, value) => texts.set(key, value),
  removeItem: async (key) => texts.delete(key),
  getAllKeys: async () => texts.names(),
  multiGet: async (keys) => keys.map((key) => [key, texts.get(key)]),
  multiRemove: async (keys) => keys.forEach(texts.delete),
};
