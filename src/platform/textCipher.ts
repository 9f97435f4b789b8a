import { xchacha20poly1305 } from '@noble/ciphers/chacha.js';
import { bytesToHex, bytesToUtf8, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';

import { random } from './random';

const SEAL = 'sealed:';
const NONCE_LENGTH = 24;

/** Encrypts a text with a key of `storedKey`. */
export function seal(text: string, key: string): string {
  const nonce = random.bytes(NONCE_LENGTH);
  const content = xchacha20poly1305(utf8ToBytes(key), nonce).encrypt(utf8ToBytes(text));
  return SEAL + bytesToHex(nonce) + bytesToHex(content);
}

export const isSealed = (text: string) => text.startsWith(SEAL);

/** The text that was sealed; nothing when it was sealed with another key or has been damaged. */
export function unseal(sealed: string, key: string): string | undefined {
  try {
    const bytes = hexToBytes(sealed.slice(SEAL.length));
    const cipher = xchacha20poly1305(utf8ToBytes(key), bytes.subarray(0, NONCE_LENGTH));
    return bytesToUtf8(cipher.decrypt(bytes.subarray(NONCE_LENGTH)));
  } catch {
    return undefined;
  }
}
