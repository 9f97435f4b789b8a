import { openTextStore } from '../browserStorage';
import { seal, unseal } from '../textCipher';
import { storedKey } from './storedKey';
import type { Credentials, SecureStore } from './types';

const CREDENTIALS_KEY = 'credentials';

const secrets = openTextStore('secrets');
const credentials = openTextStore('credentials');

/** A browser has no lock of its own: the keys lie beside what they encrypt. */
export const localSecureStore: SecureStore = {
  async getCredentials(service) {
    const sealed = credentials.get(service);
    const text = sealed && unseal(sealed, storedKey(CREDENTIALS_KEY));
    return text ? (JSON.parse(text) as Credentials) : null;
  },
  async setCredentials(service, value) {
    credentials.set(service, seal(JSON.stringify(value), storedKey(CREDENTIALS_KEY)));
  },
  async removeCredentials(service) {
    credentials.delete(service);
  },
  getSecret: secrets.get,
  setSecret: secrets.set,
};
