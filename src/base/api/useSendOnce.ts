import { useRef } from 'react';

import { isConnectionFailure } from './apiErrors';

interface Entry {
  id: string | number;
}

/** How to find out whether an entry has been stored. */
interface StoredEntries<Stored extends Entry> {
  /** The list as the screen has it; read before the first sending when there is none yet. */
  known: readonly Stored[] | undefined;
  /** The list as the server has it now. */
  read: () => Promise<readonly Stored[]>;
  /** Whether this one says what is being sent. */
  isSame: (stored: Stored) => boolean;
}

/**
 * Sends a new entry so that it is stored once, however often the person tries. A request that got no answer may have been
 * carried out: the list tells, and is asked again before the next try. What was there before the first sending doesn't count.
 */
export function useSendOnce() {
  /** There while it is open whether an earlier try was carried out. */
  const idsBefore = useRef<ReadonlySet<Entry['id']>>(undefined);
  /** The screen's list may not hold them yet when something like them is sent next. */
  const ownIds = useRef<Entry['id'][]>([]);

  return async function sendOnce<Stored extends Entry>(
    send: () => Promise<Stored>,
    { known, read, isSame }: StoredEntries<Stored>,
  ): Promise<Stored> {
    const ids = idsBefore.current ?? new Set([...ownIds.current, ...(known ?? (await read())).map(({ id }) => id)]);
    const findSent = async () => (await read()).find((stored) => !ids.has(stored.id) && isSame(stored));

    let sent = idsBefore.current && (await findSent());
    try {
      sent ??= await send();
    } catch (error) {
      if (!isConnectionFailure(error)) throw error;
      idsBefore.current = ids;
      sent = await findSent().catch(() => undefined);
      if (!sent) throw error;
    }
    idsBefore.current = undefined;
    ownIds.current.push(sent.id);
    return sent;
  };
}
