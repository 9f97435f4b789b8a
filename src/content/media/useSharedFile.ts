import { useEffect, useRef } from 'react';

import { appState } from '#/platform/appState';
import { files } from '#/platform/files';

/**
 * Looks after the temporary file of the last share. The app that got it may still be reading, so it goes only when the
 * user comes back from there, or leaves the calling screen.
 */
export function useSharedFile() {
  const sharedFile = useRef<string>(null);

  useEffect(() => {
    async function deleteSharedFile() {
      const path = sharedFile.current;
      if (!path) return;
      try {
        await files.deleteFile(path);
        if (sharedFile.current === path) sharedFile.current = null;
      } catch {
        // Still kept: the next return tries again.
      }
    }
    const unsubscribe = appState.subscribe((status) => {
      if (status === 'active') void deleteSharedFile();
    });
    return () => {
      unsubscribe();
      void deleteSharedFile();
    };
  }, []);

  return sharedFile;
}
