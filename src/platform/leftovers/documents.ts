import { Paths } from 'expo-file-system';

import { random } from '../random';

/** For a file in the phone's temporary folder. */
export const newDocumentName = () => `document-${random.uuid()}.pdf`;

export function removeDocument(name: string): void {
  for (const file of Paths.cache.list()) if (file.name.startsWith(name)) file.delete();
}
