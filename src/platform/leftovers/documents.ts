import { Paths } from 'expo-file-system';

import { random } from '../random';

const PREFIX = 'document-';

/** For a file in the phone's temporary folder. */
export const newDocumentName = () => `${PREFIX}${random.uuid()}.pdf`;

/** All of them, or the one with this name. */
export function removeDocuments(name = PREFIX): void {
  for (const file of Paths.cache.list()) if (file.name.startsWith(name)) file.delete();
}
