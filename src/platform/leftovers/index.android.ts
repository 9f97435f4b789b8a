import { type TurboModule, TurboModuleRegistry } from 'react-native';

import { removeDocuments } from './documents';
import type { RemoveLeftovers } from './types';

interface Networking extends TurboModule {
  /** Those of web views too: the phone has one store for all. */
  clearCookies(done: () => void): void;
}

export const removeLeftovers: RemoveLeftovers = async () => {
  removeDocuments();
  await new Promise<void>((resolve) => TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(resolve));
};
