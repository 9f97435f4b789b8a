import { CryptoDigestAlgorithm, digest, getRandomBytes, randomUUID } from 'expo-crypto';

import type { Random } from './types';

export const random: Random = {
  bytes: getRandomBytes,
  uuid: randomUUID,
  sha256: async (bytes) => new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, Uint8Array.from(bytes))),
};
