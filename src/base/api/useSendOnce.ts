import { hashKey } from '@tanstack/react-query';

import { fulfillWithTimeLimit, SECOND_MILLIS } from '../time';
import { useOnce } from '../watched';
import { mayHaveBeenDone } from './apiErrors';
import { inTurn } from './inTurn';

interface Entry {
  id: string | number;
}

/** One kind of entry that people create, and how to find out whether one has been stored. */
export interface SentEntries<Content, Stored extends Entry> {
  /** Fails with the request's own error, which tells whether the entry may have been stored all the same. */
  send: (content: Content) => Promise<Stored>;
  /**
   * Those that the app has seen already: what is being sent is none of them. One that is missing here can be taken for it, and
   * changed. An empty list where `isSame` can't be mistaken.
   */
  known: () => readonly Stored[] | undefined;
  /** Those that the server has now, never a cached list: what is missing here is sent again. */
  read: () => Promise<readonly Stored[]>;
  /** Whether this one came from sending that, as the server may have trimmed or completed it. */
  isSame: (stored: Stored, content: Content) => boolean;
  /**
   * Gives a stored one another content; asked twice, it does no more than once. What is stored in several parts finds them
   * in `all`.
   */
  change: (stored: Stored, content: Content, all: readonly Stored[]) => Promise<Stored>;
}

const LONGEST_READING = 3 * SECOND_MILLIS;

/**
 * Sends a new entry so that it is stored once, however often people try, and as it was at their last try. A request without
 * an answer may have been carried out: the list tells, and is asked again before the next try. For a form that writes one
 * entry at a time; what else is sent meanwhile needs a `Sender` of its own.
 */
export function useSendOnce<Content, Stored extends Entry>(entries: SentEntries<Content, Stored>) {
  const sender = useOnce(() => new Sender<Content, Stored>());
  return (content: Content) => sender.send(content, entries);
}

/** The tries to send one entry, for those who aren't in a component. */
export class Sender<Content, Stored extends Entry> {
  /** Contents that may have been stored. */
  private open: Content[] = [];
  /** Nothing when nobody could tell. */
  private idsBefore?: ReadonlySet<Entry['id']>;
  /** The app's list may not hold them yet when something like them is sent next. */
  private readonly ownIds: Entry['id'][] = [];

  send(content: Content, entries: SentEntries<Content, Stored>): Promise<Stored> {
    return inTurn([this], () => this.store(content, entries));
  }

  private async store(content: Content, entries: SentEntries<Content, Stored>): Promise<Stored> {
    // One that looks like an earlier try may have been there before: both stay.
    if (!this.idsBefore && !this.isRepeated(content)) this.open = [];
    let stored: Stored | undefined;
    if (this.open.length > 0) stored = await this.finishEarlier(content, entries);
    else this.idsBefore = await idsIn(entries);

    stored ??= await entries.send(content).catch(async (error: unknown) => {
      if (!mayHaveBeenDone(error)) throw error;
      this.open.push(content);
      const found = await this.finishEarlier(content, entries).catch(() => undefined);
      if (!found) throw error;
      return found;
    });
    this.open = [];
    this.ownIds.push(stored.id);
    return stored;
  }

  /** What an earlier try has stored, with the content that it should have now. */
  private async finishEarlier(content: Content, { read, isSame, change }: SentEntries<Content, Stored>) {
    const isNew = ({ id }: Stored) => !this.idsBefore?.has(id) && !this.ownIds.includes(id);
    const all = (await read()).filter((one) => isNew(one) && this.open.some((sent) => isSame(one, sent)));
    const [stored] = all;
    if (!stored || this.isRepeated(content)) return stored;
    // Without an answer to this, it may have the one content or the other.
    this.open.push(content);
    return change(stored, content, all);
  }

  private isRepeated(content: Content): boolean {
    return this.open.every((sent) => hashKey([sent]) === hashKey([content]));
  }
}

/** A list that can't be read keeps nobody from sending: then the content alone tells what was stored. */
async function idsIn<Stored extends Entry>({ known, read }: SentEntries<never, Stored>) {
  const nothing = () => undefined;
  const list = known() ?? (await fulfillWithTimeLimit(LONGEST_READING, read().catch(nothing), undefined));
  return list && new Set(list.map(({ id }) => id));
}
