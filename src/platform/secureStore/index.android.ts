import { deleteItemAsync, getItem, getItemAsync, setItem, setItemAsync } from 'expo-secure-store';

import type { Credentials, SecureStore } from './types';

export const secureStore: SecureStore = {
  async getCredentials(service) {
    const text = await getItemAsync(service);
    return text ? (JSON.parse(text) as Credentials) : null;
  },
  setCredentials: (service, credentials) => setItemAsync(service, JSON.stringify(credentials)),
  removeCredentials: (service) => deleteItemAsync(service),
  getSecret: (name) => getItem(name),
  setSecret: (name, secret) => setItem(name, secret),
};
